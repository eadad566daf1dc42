namespace Plumefrolic;

/// <summary>Something to say, in the list of all of it.</summary>
/// <param name="IsInPlay">Whether it lies in one of the golfer's slots.</param>
public sealed record EmoticonEntry(EmoticonData Emoticon, bool IsChosen, bool IsInPlay, Action<EmoticonData> Picked);
