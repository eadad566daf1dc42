namespace Plumefrolic;

/// <summary>The dark labels of levels, and of how far gear is fitted. At the last one they are red.</summary>
static class LevelLabel
{
    static readonly Color Rising = Template.Parts.Colors["ink"], Last = Template.Parts.Colors["coralM"];

    public static void ShowWhether(this Leaf label, bool isLast) => label.Face = isLast ? Last : Rising;
}
