namespace Plumefrolic;

/// <summary>A tip in pictures: the template with its pages, and a line for each of them.</summary>
public sealed class GameTipPopupData
{
    static readonly Lazy<IReadOnlyList<GameTipPopupData>> Rows = new(static () => [.. BinaryParser.StartLoadData<GameTipPopupData>("TUTORIAL_TIP_POPUP_TABLE_data")]);

    [ExcelKey("ID")] public uint id;
    [ExcelKey("PREFAB")] public string name = "";
    [ExcelKey("TEXT")] public string[] textKeys = [];

    public static GameTipPopupData? Find(uint id) => Rows.Value.FirstOrDefault(tip => tip.id == id);
}
