namespace NetMessage;

/// <summary>The words that are masked in names and messages.</summary>
public sealed class BannedWordTable
{
    /// <summary>These words contain a banned word only by chance, and "mishit" is common among golfers.</summary>
    static readonly Trie AllowedWords = new("mishit", "snigger", "scunthorpe");

    readonly Trie words = new();

    /// <param name="list">A header, followed by a line for each word: the word, its language, its country and its use, separated by
    /// tabs.</param>
    public BannedWordTable(string list)
    {
        foreach (string line in list.Trim().Split('\n').Skip(1))
            if (line.Split('\t')[0].Trim() is { Length: > 0 } word) words.Insert(word);
    }

    /// <summary>Replaces each letter of a banned word by the mask, so that the text keeps its length.</summary>
    public string ApplyFilter(string sentence, char mask)
    {
        char[] filtered = sentence.ToCharArray();
        for (int i = 0; i < sentence.Length; i++)
        {
            bool isBanned = !AllowedWords.Search(sentence, i, out int length) && words.Search(sentence, i, out length);
            if (isBanned) Array.Fill(filtered, mask, i, length);
            i += Math.Max(length, 1) - 1;
        }
        return new string(filtered);
    }
}
