namespace Plumefrolic;

/// <summary>The dark labels for levels and fitting. They are red at the maximum.</summary>
static class LevelLabel
{
    static readonly Color NormalColor = Template.Parts.Colors["ink"], MaximumColor = Template.Parts.Colors["coralM"];

    public static void SetLevelColor(this Leaf label, bool isMaximum) => label.Face = isMaximum ? MaximumColor : NormalColor;
}
