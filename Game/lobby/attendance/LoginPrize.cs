namespace Plumefrolic;

/// <summary>The prize for a day on a login board.</summary>
public readonly record struct LoginPrize(int Day, eITEM_TYPE Type, int Id, int Count, eATTENDITEM_TYPE Background)
{
    /// <summary>Whether the prize is highlighted.</summary>
    public bool IsSpecial => Background != eATTENDITEM_TYPE.NORMAL;
}
