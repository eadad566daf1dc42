namespace NetMessage;

/// <summary>What a player types to begin anew, so that it never happens by a wrong click. The request carries it too.</summary>
public static class ResetWord
{
    public const string Word = "PLUMEFROLIC";

    /// <summary>The word's letters, and a zero at the end.</summary>
    public static sbyte[] Code => [.. Word.Select(letter => (sbyte)letter), 0];

    /// <summary>The same with a one at the end: nothing is to be kept.</summary>
    public static sbyte[] FarewellCode => [.. Word.Select(letter => (sbyte)letter), 1];
}
