namespace Plumefrolic.Content;

/// <summary>An error in a source file, in a format that lets editors jump to it.</summary>
public sealed record ContentError(string File, int Line, string Message)
{
    public override string ToString() => $"{File}({Line}): {Message}";
}
