namespace Engine;

/// <summary>Something in a template file that doesn't fit the code.</summary>
public sealed record TemplateFault(string File, int Line, string Message)
{
    public override string ToString() => $"{File}({Line}): {Message}";
}
