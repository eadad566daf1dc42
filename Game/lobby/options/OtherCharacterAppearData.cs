namespace Plumefrolic;

/// <summary>How golfers who wait for their turn are shown. Distances are in metres from the player's golfer.</summary>
public sealed class OtherCharacterAppearData
{
    public static readonly OtherCharacterAppearData Default =
        new() { showMinDistance = 2f, showAlphaDistance = 10f, showMaxDistance = 20f, isPetAppear = true };

    /// <summary>Hides all other golfers.</summary>
    public static readonly OtherCharacterAppearData HideAll = new();

    [ExcelKey("id")] public int id;

    /// <summary>Golfers who stand nearer would be in the way.</summary>
    [ExcelKey("showMinDistance")] public float showMinDistance;

    /// <summary>From this distance on, the others are fully opaque.</summary>
    [ExcelKey("showAlphaDistance")] public float showAlphaDistance;
    [ExcelKey("showMaxDistance")] public float showMaxDistance;

    /// <summary>Whether their caddies are shown, too.</summary>
    [ExcelKey("isPetAppear")] public bool isPetAppear;
}
