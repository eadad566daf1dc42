namespace Plumefrolic.Server;

/// <summary>Lets testers fill boxes and finish work at once. Only available on a server that was started for testing.</summary>
sealed class CampusCheats
{
    public void SetPoints(Player player, sGAME_REQ_CHEAT_SET_CAMPUS_COIN request, sGAME_ANS_CHEAT_SET_CAMPUS_COIN answer)
    {
        if (request.campusCoin < 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        answer.campusCoin = Math.Min(request.campusCoin, Campus.MaxPoints); // or the server would open boxes for minutes
        player.Account.Change<CAMPUS_INFO>(campus => campus.teamActivityPoint = answer.campusCoin);
    }

    /// <summary>Moves the start back by a day. The game then requests the campus again.</summary>
    public void FinishWork(Player player, sGAME_REQ_CHEAT_CAMPUS_ACTIVITY_FINISH request) => player.Account.Change<CAMPUS_INFO>(campus =>
    {
        foreach (CAMPUS_ACTIVITY_INFO place in campus.activities)
            if (place.placeId == request.placeId && place.activityStartTime.ToDateTime() is var begun && begun > DateTime.MinValue)
                place.activityStartTime = begun.AddDays(-1).DBTIMESTAMP();
    });
}
