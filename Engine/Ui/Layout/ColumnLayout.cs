namespace Engine;

/// <summary>Puts its children one below the other.</summary>
public sealed class ColumnLayout : LineLayout
{
    private protected override bool IsVertical => true;
}
