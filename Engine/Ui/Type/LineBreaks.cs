namespace Engine;

/// <summary>Finds where a line may end: after spaces and hyphens, and between the characters of languages without spaces.</summary>
static class LineBreaks
{
    const string NeverFirst = "、。，．！？：；）」』】〉》ーぁぃぅぇぉっゃゅょァィゥェォッャュョ%,.!?:;)";
    const string NeverLast = "（「『【〈《(";

    /// <summary>Whether a new line may begin with the letter at this place.</summary>
    public static bool CanBreakAt(string text, int index)
    {
        if (index == 0) return false;
        (char before, char after) = (text[index - 1], text[index]);
        if (before is ' ' or '-' or '\u200B') return true;
        return (IsWrittenWithoutSpaces(before) || IsWrittenWithoutSpaces(after)) && !NeverFirst.Contains(after)
            && !NeverLast.Contains(before);
    }

    /// <summary>Whether a letter belongs to a language without spaces: Chinese, Japanese or Thai, but not Korean.</summary>
    static bool IsWrittenWithoutSpaces(char letter) =>
        letter is >= '\u2E80' and < '\uAC00' or >= '\uF900' and < '\uFAFF' or >= '\uFF00' and < '\uFFEF' or >= '\u0E01' and <= '\u0E2E';
}
