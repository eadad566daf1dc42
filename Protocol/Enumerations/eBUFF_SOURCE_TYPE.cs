namespace NetMessage;

public enum eBUFF_SOURCE_TYPE
{
    USEITEM = 0,
    CADDIE = 1,
    INVENITEM = 2,
    COUNT = 3,
}
