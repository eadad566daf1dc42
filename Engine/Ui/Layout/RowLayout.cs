namespace Engine;

/// <summary>Puts its children side by side.</summary>
public sealed class RowLayout : LineLayout
{
    private protected override bool IsVertical => false;
}
