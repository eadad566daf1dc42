namespace Plumefrolic.Server;

/// <summary>Gives testers full boxes, and golfers who are back at once. Only a server that was started for them has it.</summary>
sealed class CampusCheats
{
    public void SetPoints(Player player, sGAME_REQ_CHEAT_SET_CAMPUS_COIN request, sGAME_ANS_CHEAT_SET_CAMPUS_COIN answer)
    {
        if (request.campusCoin < 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        answer.campusCoin = Math.Min(request.campusCoin, Campus.AllFull); // or the server would open boxes for minutes
        player.Account.Change<CAMPUS_INFO>(campus => campus.teamActivityPoint = answer.campusCoin);
    }

    /// <summary>As if they had begun a day earlier. The game asks for the campus afterwards.</summary>
    public void FinishWork(Player player, sGAME_REQ_CHEAT_CAMPUS_ACTIVITY_FINISH request) => player.Account.Change<CAMPUS_INFO>(campus =>
    {
        foreach (CAMPUS_ACTIVITY_INFO place in campus.activities)
            if (place.placeId == request.placeId && place.activityStartTime.ToDateTime() is var begun && begun > DateTime.MinValue)
                place.activityStartTime = begun.AddDays(-1).DBTIMESTAMP();
    });
}
