namespace Plumefrolic.Content;

/// <summary>One fault in a source file, told so that an editor can jump to it.</summary>
public sealed record ContentError(string File, int Line, string Message)
{
    public override string ToString() => $"{File}({Line}): {Message}";
}
