using static NetMessage.eCLUB_WAR_GAME_PERIOD;

namespace Q4;

/// <content>Whether the player can play a stage, and with which golfer.</content>
public sealed partial class ClanWarManager
{
    /// <summary>
    /// Fetches the current state, and continues if the player can play a stage with others now. Otherwise the player is told why not.
    /// </summary>
    public void CheckStateBeforeEnterRoom(int stageID, Action onAllowed) => SendClanWarMainUIPacket(() =>
    {
        if (GetBlockReason(stageID) is not { } reason) SelectGolfer(onAllowed);
        else UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText(reason),
            onConfirmCallback: reason == "CLUB_WAR_FILL_IN_ENTRY_FORM"
                ? static () => UIWindowManager.Instance?.ChangeToClanWar() : null);
    });

    /// <returns>The text key of the reason against it; null if there is none.</returns>
    public string? GetBlockReason(int stageID)
    {
        if (ClanUIInfo?.scheduleInfo.scheduleInfo is not { } schedule) return "CLUB_WAR_NO_INFO";
        if (schedule.seasonPeriod != eCLUB_WAR_SEASON_PERIOD.OPEN) return "CLUB_WAR_SEASON_BREAK";
        if (schedule.gamePeriod != PLAYING) return "CLUB_WAR_NONE_GAME";
        if (TimeManager.SetTime(ClanUIInfo.scheduleInfo.nextEventTime) <= ServerClock.GetCurrentTime()) return "CLUB_WAR_TIME_END";
        if (PlayCountInfo.active == 0) return "CLUB_WAR_FRESHMAN";
        if (!IsClanWarGearRegister) return "CLUB_WAR_FILL_IN_ENTRY_FORM";
        if (PlayCountInfo.playCountRemain < 1) return "CLUB_WAR_NOT_TICKET";
        if (UnusedGolfers.Count == 0) return "CLUB_WAR_TICKET_EXHAUSTED";
        return GetPlaysLeft(stageID) < 1 ? "CLUB_WAR_COURSE_LIMIT" : null;
    }

    /// <summary>How often the player can still play a stage.</summary>
    public int GetPlaysLeft(int stageID) =>
        control.m_StagePlayLimite - (StagePlayCounts.Find(stage => stage.stageId == stageID)?.playCount ?? 0);

    /// <summary>
    /// Selects the leader in a new game, and later the golfer whom the player has chosen, unless that golfer has already played.
    /// </summary>
    void SelectGolfer(Action onSelected)
    {
        eCHAR_TYPE preferredGolfer = PlayCountInfo.usedCharBitData == 0 ? Golfers.m_leaderCharacter
            : Golfers.GetCharacterDeck(eDeckType.clanwar)[0];
        List<eCHAR_TYPE> unusedGolfers = UnusedGolfers;
        ChangeDeck(unusedGolfers.Contains(preferredGolfer) ? preferredGolfer : unusedGolfers[0], onSelected);
    }
}
