namespace NetMessage;

/// <summary>Which shop sells a thing.</summary>
public enum eSHOP_PAGE
{
    NONE = 0,
    NORMAL = 1,
    COSTUME = 2,
}
