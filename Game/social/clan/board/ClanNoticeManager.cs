namespace Q4;

/// <summary>The board of the player's clan.</summary>
public sealed class ClanNoticeManager : Singleton<ClanNoticeManager>
{
    /// <summary>The newest first.</summary>
    public List<ClubNoticeChatData> TextDatas { get; private set; } = [];

    /// <summary>The rule for who can write. Until the server has sent it, nobody can.</summary>
    public ClubOptionData OptionData { get; private set; }

    static string FontKey => $"ClanNoticeFont_{Login.playerID}";

    /// <summary>Each player on the device has a separate setting.</summary>
    public static bool BigFont
    {
        get => Settings.Current.GetInt(FontKey) == 1;
        set
        {
            Settings.Current.Set(FontKey, value ? 1 : 0);
            Changes.Mark();
        }
    }

    static eCLUB_POSITION OwnPosition => Clans.MyClanPosition;

    public bool IsPossibleInput() => Clans.HasMyClan() && ClanBoardRule.CanWrite(OwnPosition, OptionData.AsRecord);

    public static bool IsPossibleDelete(ClubNoticeChatData note) => ClanBoardRule.CanDelete(OwnPosition, note.IsMine);

    static ClubNoticeChatData? Read(CLUB_BOARD_MESSAGE message) =>
        message.deleted == 1 || ClanNote.Read(message.message.Text()) is not { } note ? null
        : new ClubNoticeChatData(message.slotId, note, TimeManager.SetTime(message.updateTime));

    public void SetDataAndRefresh(sGAME_ANS_CLUB_BOARD_MESSAGE_GET answer)
    {
        TextDatas = [.. answer.boardMessages.Select(Read).OfType<ClubNoticeChatData>().OrderByDescending(static note => note.Time)];
        Changes.Mark();
    }

    /// <summary>Clears the board when the player has changed or left the clan.</summary>
    public void Clear() => (TextDatas, OptionData) = ([], default);

    public void AddMsg(sGAME_ANS_CLUB_BOARD_MESSAGE_UPDATE answer)
    {
        if (Read(answer.boardMessage) is not { } note) return;
        TextDatas = [note, .. TextDatas];
        Changes.Mark();
    }

    public void SetOption(CLUB_BOARD_OPTION option)
    {
        OptionData = ClubOptionData.FromServer(option);
        Changes.Mark();
    }
}
