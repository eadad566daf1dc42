namespace NetMessage;

/// <summary>The words that are masked in names and messages.</summary>
public sealed class BannedWordTable
{
    /// <summary>These hold a banned word by chance only, and golfers talk of the first all the time.</summary>
    static readonly Trie Innocent = new("mishit", "snigger", "scunthorpe");

    readonly Trie words = new();

    /// <param name="list">A title, and a line for each word: the word, its language, its country and its use, with tabs between.</param>
    public BannedWordTable(string list)
    {
        foreach (string line in list.Trim().Split('\n').Skip(1))
            if (line.Split('\t')[0].Trim() is { Length: > 0 } word) words.Insert(word);
    }

    /// <summary>The text keeps its length: every letter of a banned word becomes the mask.</summary>
    public string ApplyFilter(string sentence, char mask)
    {
        char[] filtered = sentence.ToCharArray();
        for (int i = 0; i < sentence.Length; i++)
        {
            bool isBanned = !Innocent.Search(sentence, i, out int length) && words.Search(sentence, i, out length);
            if (isBanned) Array.Fill(filtered, mask, i, length);
            i += Math.Max(length, 1) - 1;
        }
        return new string(filtered);
    }
}
