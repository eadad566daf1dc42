namespace NetMessage;

/// <summary>Finds words in a text. Upper and lower case are treated as equal.</summary>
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

    /// <param name="matchLength">The length of the shortest word that starts at the index.</param>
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
