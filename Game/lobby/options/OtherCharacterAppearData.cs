namespace Plumefrolic;

/// <summary>How those who wait for their turns are seen from the own golfer. Distances are in metres from it.</summary>
public sealed class OtherCharacterAppearData
{
    public static readonly OtherCharacterAppearData Usual =
        new() { showMinDistance = 2f, showAlphaDistance = 10f, showMaxDistance = 20f, isPetAppear = true };

    /// <summary>Nobody is seen at all.</summary>
    public static readonly OtherCharacterAppearData Alone = new();

    [ExcelKey("id")] public int id;

    /// <summary>Golfers who stand nearer would be in the way.</summary>
    [ExcelKey("showMinDistance")] public float showMinDistance;

    /// <summary>From here on the others are as solid as the own golfer.</summary>
    [ExcelKey("showAlphaDistance")] public float showAlphaDistance;
    [ExcelKey("showMaxDistance")] public float showMaxDistance;

    /// <summary>Whether their caddies come along.</summary>
    [ExcelKey("isPetAppear")] public bool isPetAppear;
}
