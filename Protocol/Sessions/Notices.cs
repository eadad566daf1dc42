using NetMessage;

namespace Interface;

public sealed class sINTERFACE_NOT_LOG : AsyncSocketClass
{
    public SESSION_TYPE sessionType;
}

public sealed class sINTERFACE_NOT_CONNECT_SUCCESS : AsyncSocketClass
{
    public SESSION_TYPE sessionType;
}

public sealed class sINTERFACE_NOT_CONNECT_FAIL : AsyncSocketClass
{
    public SESSION_TYPE sessionType;
}

public sealed class sINTERFACE_NOT_CLOSE_SOCKET : AsyncSocketClass
{
    public SESSION_TYPE sessionType;
    public short sendFailedType; // the request that could not be sent; -1 when the link closed by itself
}
