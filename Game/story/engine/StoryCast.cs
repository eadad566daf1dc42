namespace Plumefrolic;

/// <summary>All characters who speak in scenes. Golfers are D01 to D06, caddies P01 to P15, followed by the side, as in "D01_L".</summary>
static class StoryCast
{
    public const string FacesPath = $"{PathData.UI_PATH}TALK/";

    static readonly Dictionary<string, Color> PlateColors = new()
    {
        ["D01"] = Color.Parse("DF4526"), ["D02"] = Color.Parse("A8620C"), ["D03"] = Color.Parse("7448CF"),
        ["D04"] = Color.Parse("1F7DC6"), ["D05"] = Color.Parse("C4587C"), ["D06"] = Color.Parse("1A6070"),
    };

    static readonly Color CaddiePlateColor = Color.Parse("0C8F75");

    /// <summary>Whether there is a character with this name.</summary>
    public static bool IsCharacter(string character) => character.Length == 5 && character[0] is 'D' or 'P';

    public static string GetCharacterId(string character) => character[..3];

    public static string GetName(string character) =>
        CTextData.GetText(character[0] == 'P' ? $"CADDIE_{GetCharacterId(character)}_NAME" : $"NPC_NAME_{GetCharacterId(character)}");

    /// <summary>The colour of the name plate.</summary>
    public static Color GetPlateColor(string character) => PlateColors.GetValueOrDefault(GetCharacterId(character), CaddiePlateColor);

    public static string GetFacePath(string character, string expression) =>
        $"{GetCharacterId(character)}/{GetCharacterId(character)}_{expression.ToUpperInvariant()}";
}
