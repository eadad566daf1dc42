namespace Q4;

/// <content>What each golfer brings to a season. From the day on which the player has signed, it counts as it was then.</content>
public sealed partial class ClanWarManager
{
    /// <summary>For which season the player has signed.</summary>
    public CLUB_WAR_SEASON ClanWarGearSeasonInfo { get; set; } = new();

    public bool IsClanWarGearRegister =>
        ClanUIInfo?.scheduleInfo.scheduleInfo.seasonInfo is { } now && (now.season, now.seq) == (ClanWarGearSeasonInfo.season, ClanWarGearSeasonInfo.seq);

    /// <summary>In a round for the clan: what its server lets the golfer play with. Else null.</summary>
    public static PLAY_DECK_INFO? GetClanWarGearRegisterInfo(eCHAR_TYPE golfer) =>
        RoomManager.Instance is { IsClanWarMatchMode: true } room ? room.m_tMyPlayer.GetDeckInfo(golfer, isFriendChar: false) : null;

    /// <summary>A golfer's stats with the gear on the list in place of what it wears.</summary>
    public static int[] ChangeGearStat(eCHAR_TYPE golfer, int[] stat)
    {
        if (GetClanWarGearRegisterInfo(golfer) is not { } signed) return stat;
        int[] worn = Bag.GetGearItemAbility(golfer, originStat: false);
        return [.. stat.Select((value, i) => value - worn[i] + signed.eqGearTotalAbt[i])];
    }
}
