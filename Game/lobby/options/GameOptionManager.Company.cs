namespace Plumefrolic;

/// <content>How other golfers are shown in a round.</content>
public sealed partial class GameOptionManager
{
    Dictionary<int, OtherCharacterAppearData> otherCharacterAppearContainer = [];

    /// <summary>The number of a row in the table of appearances.</summary>
    public int OtherCharacterAppearId
    {
        get => StoredSettings.GetInt("otherCharacterAppearId", 1);
        set => StoredSettings.Set("otherCharacterAppearId", value);
    }

    /// <summary>Null for a row that is no longer there.</summary>
    public OtherCharacterAppearData? CurrentOtherCharacterAppearOption =>
        otherCharacterAppearContainer.GetValueOrDefault(OtherCharacterAppearId);

    public void Parse() =>
        otherCharacterAppearContainer = BinaryParser.StartLoadData<OtherCharacterAppearData>("OTHER_CHARACTER_APPEAR_data")
            .ToDictionary(static row => row.id);
}
