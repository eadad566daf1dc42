namespace Plumefrolic;

/// <summary>Somebody in a clan, or at its door.</summary>
public sealed class ClanMemberModel
{
    public long vexaKey;
    public string teamName = "";

    /// <summary>From ranked matches.</summary>
    public int score;

    public eCLUB_POSITION position;
    public bool logOnStatus;
    public DateTime lastLoginDate;

    /// <summary>The round of missions for which there is still something to get; 0 for none.</summary>
    public int periodID;

    /// <returns>Null for nobody.</returns>
    public static ClanMemberModel? Of(CLUB_MEMBER? member) => member is null or { vexaKey: 0 } ? null : new ClanMemberModel
    {
        vexaKey = member.vexaKey, teamName = member.teamName.Text(), score = member.score, position = (eCLUB_POSITION)member.position,
        logOnStatus = member.logOnStatus, lastLoginDate = TimeManager.SetTime(member.lastLoginDate), periodID = member.missionPeriodId,
    };
}
