namespace Plumefrolic;

/// <summary>The dark labels for levels and fitting. They are red at the maximum.</summary>
static class LevelLabel
{
    static readonly Color Rising = Template.Parts.Colors["ink"], Last = Template.Parts.Colors["coralM"];

    public static void SetIsLast(this Leaf label, bool isLast) => label.Face = isLast ? Last : Rising;
}
