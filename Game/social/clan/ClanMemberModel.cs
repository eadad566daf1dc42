namespace Plumefrolic;

/// <summary>A member of a clan, or an applicant.</summary>
public sealed class ClanMemberModel
{
    public long vexaKey;
    public string teamName = "";

    /// <summary>The points from ranked matches.</summary>
    public int score;

    public eCLUB_POSITION position;
    public bool logOnStatus;
    public DateTime lastLoginDate;

    /// <summary>The round of missions with a reward to take; 0 for none.</summary>
    public int periodID;

    /// <returns>Null if there is no player.</returns>
    public static ClanMemberModel? FromServer(CLUB_MEMBER? member) => member is null or { vexaKey: 0 } ? null : new ClanMemberModel
    {
        vexaKey = member.vexaKey, teamName = member.teamName.Text(), score = member.score, position = (eCLUB_POSITION)member.position,
        logOnStatus = member.logOnStatus, lastLoginDate = TimeManager.SetTime(member.lastLoginDate), periodID = member.missionPeriodId,
    };
}
