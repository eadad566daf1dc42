namespace NetMessage;

/// <summary>The shop that sells an item.</summary>
public enum eSHOP_PAGE
{
    NONE = 0,
    NORMAL = 1,
    COSTUME = 2,
}
