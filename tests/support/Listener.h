#pragma once

#include <netinet/in.h>
#include <sys/socket.h>

#include "host/Descriptor.h"

// Listens on a port of this machine that nobody else uses.
class Listener {
public:
    explicit Listener(int family = AF_INET, int waiting = 16) : descriptor(socket(family, SOCK_STREAM, 0)) {
        sockaddr_in6 six{.sin6_family = AF_INET6, .sin6_addr = in6addr_loopback};
        sockaddr_in four{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        bool isSix = family == AF_INET6;
        auto *address = isSix ? reinterpret_cast<sockaddr *>(&six) : reinterpret_cast<sockaddr *>(&four);
        socklen_t size = isSix ? sizeof six : sizeof four;
        ready = bind(descriptor.Number(), address, size) == 0 && listen(descriptor.Number(), waiting) == 0;
        getsockname(descriptor.Number(), address, &size);
        port = ntohs(isSix ? six.sin6_port : four.sin_port);
    }

    const host::Descriptor &Waiting() const { return descriptor; }  // readable when somebody connects
    host::Descriptor Accept() { return host::Descriptor(accept(descriptor.Number(), nullptr, nullptr)); }

    int port;
    bool ready;  // false on a machine without this family

private:
    host::Descriptor descriptor;
};
