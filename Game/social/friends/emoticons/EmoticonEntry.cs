namespace Plumefrolic;

/// <summary>An emoticon in the list of all of them.</summary>
/// <param name="IsInSlot">Whether it is in one of the golfer's slots.</param>
public sealed record EmoticonEntry(EmoticonData Emoticon, bool IsChosen, bool IsInSlot, Action<EmoticonData> OnPicked);
