namespace NetMessage;

/// <summary>
/// Everything the clan-war main screen shows: schedule, both clans, the map stages, ladder points and result notices.
/// </summary>
public class CLUB_WAR_CLIENT_MAIN_UI
{
    public CLUB_WAR_CLIENT_SCHEDULE scheduleInfo = new();
    public CLUB_WAR_CLUB_BASIC myClub = new();
    public CLUB_WAR_CLUB_BASIC opponentClub = new();
    public List<CLUB_WAR_MAP> mapInfos = []; // the map's stages
    public int ladderPoint; // clan-war ladder points
    public byte resultNoti; // pending result notices, one bit per kind (the client clears a bit once shown)
}
