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
    public short sendFailedType; // the request that couldn't be sent; -1 if the connection closed by itself
}
