using System.Text.RegularExpressions;

namespace Plumefrolic.Content;

/// <summary>
/// Finds the text keys in the code's string literals: values marked with <see cref="TextKeyAttribute"/>, and arguments of parameters with
/// that mark.
/// </summary>
sealed partial class CodeTextKeys
{
    readonly HashSet<(string Method, int Argument)> keyParameters = [];

    public CodeTextKeys(IEnumerable<string> sources)
    {
        foreach (string source in sources)
            foreach (Match mark in MarkedParameter().Matches(source))
                if (FindParameter(source, mark.Index) is { } parameter) keyParameters.Add(parameter);
    }

    /// <summary>The keys with their positions in the source.</summary>
    public IEnumerable<(int Index, string Key)> FindKeys(string source)
    {
        foreach (Match field in MarkedMember().Matches(source))
            foreach ((int, string) key in FindLiterals(source, field.Index, field.Index + field.Length)) yield return key;
        foreach (Match call in Call().Matches(source))
        {
            string method = call.Groups["name"].Value;
            foreach ((int argument, (int start, int end)) in FindArguments(source, call.Index + call.Length).Index())
            {
                if (!keyParameters.Contains((method, argument)) || source.AsSpan(start, end - start).ContainsAny("($")) continue;
                foreach ((int, string) key in FindLiterals(source, start, end)) yield return key;
            }
        }
    }

    /// <param name="start">The position after the call's opening bracket.</param>
    static IEnumerable<(int Start, int End)> FindArguments(string source, int start)
    {
        for (int i = start, depth = 0; i < source.Length && depth >= 0; i++)
        {
            char c = source[i];
            if (c == '"') i = EndOfLiteral(source, i);
            else if (c is '(' or '[' or '{') depth++;
            else if (c is ')' or ']' or '}') depth--;
            if (depth > 0 || depth == 0 && c != ',') continue;
            yield return (start, i);
            start = i + 1;
        }
    }

    /// <summary>The method whose parameter list contains this position, and the parameter's index.</summary>
    static (string, int)? FindParameter(string source, int index)
    {
        int number = 0, depth = 0;
        for (int i = index - 1; i > 0; i--)
        {
            if (source[i] is ')' or ']' or '>') depth++;
            else if (depth > 0 && source[i] is '(' or '[' or '<') depth--;
            else if (depth == 0 && source[i] == ',') number++;
            else if (source[i] == '(') return (NameBefore().Match(source[..i]).Value, number);
        }
        return null;
    }

    static IEnumerable<(int, string)> FindLiterals(string source, int start, int end)
    {
        for (int i = start; i < end; i++)
        {
            if (source[i] != '"') continue;
            int close = EndOfLiteral(source, i);
            yield return (i, source[(i + 1)..close]);
            i = close;
        }
    }

    static int EndOfLiteral(string source, int open)
    {
        int i = open + 1;
        while (i < source.Length - 1 && source[i] != '"') i += source[i] == '\\' ? 2 : 1;
        return i;
    }

    [GeneratedRegex(@"\[TextKey\] string\??")]
    private static partial Regex MarkedParameter();

    [GeneratedRegex(@"\[(return: )?TextKey\]\s+(public|internal|private|static|const|readonly)[^;]*;")]
    private static partial Regex MarkedMember();

    [GeneratedRegex(@"\b(?<name>\w+)\(")]
    private static partial Regex Call();

    [GeneratedRegex(@"\w+$", RegexOptions.RightToLeft)]
    private static partial Regex NameBefore();
}
