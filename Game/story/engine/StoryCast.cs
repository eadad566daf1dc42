namespace Plumefrolic;

/// <summary>All characters who speak in scenes. Golfers are D01 to D06, caddies P01 to P15, followed by the side, as in "D01_L".</summary>
static class StoryCast
{
    public const string Faces = $"{PathData.UI_PATH}TALK/";

    static readonly Dictionary<string, Color> Plates = new()
    {
        ["D01"] = Color.Parse("DF4526"), ["D02"] = Color.Parse("A8620C"), ["D03"] = Color.Parse("7448CF"),
        ["D04"] = Color.Parse("1F7DC6"), ["D05"] = Color.Parse("C4587C"), ["D06"] = Color.Parse("1A6070"),
    };

    static readonly Color Caddies = Color.Parse("0C8F75");

    /// <summary>Whether there is a character with this name.</summary>
    public static bool Has(string place) => place.Length == 5 && place[0] is 'D' or 'P';

    public static string GetCharacterId(string place) => place[..3];

    public static string NameOf(string place) =>
        CTextData.GetText(place[0] == 'P' ? $"CADDIE_{GetCharacterId(place)}_NAME" : $"NPC_NAME_{GetCharacterId(place)}");

    /// <summary>The colour of the name plate.</summary>
    public static Color ColorOf(string place) => Plates.GetValueOrDefault(GetCharacterId(place), Caddies);

    public static string FaceOf(string place, string look) => $"{GetCharacterId(place)}/{GetCharacterId(place)}_{look.ToUpperInvariant()}";
}
