namespace NetMessage;

/// <summary>
/// The word that a player must type to reset the account, so that it can't happen by accident. It is also part of the request.
/// </summary>
public static class ResetWord
{
    public const string Word = "PLUMEFROLIC";

    /// <summary>The characters of the word, followed by 0.</summary>
    public static sbyte[] Code => [.. Word.Select(letter => (sbyte)letter), 0];

    /// <summary>The same followed by 1, which deletes the account completely.</summary>
    public static sbyte[] DeletionCode => [.. Word.Select(letter => (sbyte)letter), 1];
}
