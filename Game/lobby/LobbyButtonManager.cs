namespace Q4;

/// <summary>The order of the buttons at the lobby's edge.</summary>
public sealed class LobbyButtonManager : Singleton<LobbyButtonManager>
{
    public sealed class LobbyBtnData
    {
        [ExcelKey("ID")] public int id;
        [ExcelKey("BUTTON_TYPE")] public eLobbyBtnType buttonType;
        [ExcelKey("BUTTON_SLOT")] public int ButtonSlot;
    }

    public IReadOnlyList<LobbyBtnData> ButtonList { get; private set; } = [];

    public void Parse() =>
        ButtonList = [.. BinaryParser.StartLoadData<LobbyBtnData>("LOBBY_BUTTON_TABLE_data").OrderBy(static row => row.ButtonSlot)];
}
