#pragma once

#include <string_view>

// The glyphs of the font sheets in the order in which their tables list them: whoever draws a sheet follows
// it.
namespace sheet {

inline constexpr std::string_view letters =
    " 0123456789+-*='_?.,<>/[]{}!@#$%^&*():aáàảãạâấầẩẫậăắằẳẵặbcdđeéèẻẽẹêếềểễệfghiíìỉĩịjklmnoóòỏõọôốồổỗộơớờởỡợ"
    "pqrstuúùủũụưứừửữựvxyýỳỷỹỵzwAÁÀẢÃẠĂẰẮẲẴẶÂẤẦẨẪẬBCDĐEÉÈẺẼẸÊẾỀỂỄỆFGHIÍÌỈĨỊJKLMNOÓÒỎÕỌÔỐỒỔỖỘƠỚỜỞỠỢ"
    "PQRSTUÚÙỦŨỤƯỨỪỬỮỰVXYÝỲỶỸỴZW·";
inline constexpr std::string_view digits = " 0123456789+-";

}  // namespace sheet
