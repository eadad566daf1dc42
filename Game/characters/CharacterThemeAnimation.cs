namespace Q4;

/// <summary>A movement that a golfer makes differently in some outfits.</summary>
public sealed class CharacterThemeAnimation : CharacterNormalAnimation
{
    public new static readonly CharacterThemeAnimation NULL = new();

    [ExcelKey("IDX")] public int idx = -1;
    [ExcelKey("NAME")] public string name = "";
    public int themeno = -1;

    public override bool isNullOrEmpty => ReferenceEquals(this, NULL);
}
