#pragma once

#include "core/MessageWriter.h"

// Records are written as messages are.
using DataOutputWrapper = MessageWriter;
