#pragma once

// What the interface says in several places. Everything else is written where it is shown.
class UiTexts {
public:
    static constexpr const char *PleaseWait = "Xin chờ", *ServerOff = "Máy chủ tắt hoặc mất sóng",
                                *RestartAfterError = "Có lỗi xảy ra, xin vui lòng khởi động lại game.",
                                *RestartToUpdate = "Xin khởi động lại game để cập nhật dữ liệu",
                                *CodeTooShort = "Mật khẩu phải có độ dài là 6 ký tự.",
                                *CodeNeedsDigits = "Mật khẩu bảo vệ chỉ cho nhập số.",
                                *LoseAccountQuestion =
                                    "Bạn sẽ mất tài khoản đang chơi và không thể khôi phục "
                                    "được nếu đổi tài khoản khác, bạn có đồng ý không ?";

    // The region of the chosen server, or of the server list until one is chosen.
    static void SetTextSet(int number) { currentTextSet = number; }
    static inline int currentTextSet = 0;
};
