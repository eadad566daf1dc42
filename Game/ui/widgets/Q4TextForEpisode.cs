namespace Plumefrolic;

/// <summary>A text that appears letter by letter, as if it were being typed.</summary>
public sealed class Q4TextForEpisode : Q4Text
{
    public bool m_UseLength;

    /// <summary>The number of visible letters; -1 for all.</summary>
    public int DisplayLength
    {
        get;
        set
        {
            field = value;
            VisibleLetters = m_UseLength ? value : -1;
        }
    } = -1;

    /// <summary>The number of letters without tags.</summary>
    public static int CalTextLength(string richText)
    {
        int length = 0;
        bool isInTag = false;
        foreach (char letter in richText)
        {
            if (letter == '<') isInTag = true;
            else if (letter == '>') isInTag = false;
            else if (!isInTag) length++;
        }
        return length;
    }
}
