namespace NetMessage;

/// <summary>Words by their letters, to be found wherever one begins in a text. Capitals count as small letters.</summary>
public sealed class Trie
{
    readonly Node root = new();

    public Trie(params ReadOnlySpan<string> words)
    {
        foreach (string word in words) Insert(word);
    }

    public void Insert(string word)
    {
        Node node = root;
        foreach (char letter in word)
        {
            if (!node.Children.TryGetValue(char.ToLowerInvariant(letter), out Node? next))
                node.Children[char.ToLowerInvariant(letter)] = next = new Node();
            node = next;
        }
        node.IsEndOfWord = true;
    }

    /// <param name="matchLength">That of the shortest word that begins at the index.</param>
    public bool Search(string text, int startIndex, out int matchLength)
    {
        Node? node = root;
        for (int i = startIndex; i < text.Length && node.Children.TryGetValue(char.ToLowerInvariant(text[i]), out node); i++)
        {
            if (!node.IsEndOfWord) continue;
            matchLength = i - startIndex + 1;
            return true;
        }
        matchLength = 0;
        return false;
    }

    sealed class Node
    {
        public Dictionary<char, Node> Children { get; } = [];

        public bool IsEndOfWord { get; set; }
    }
}
