namespace Plumefrolic;

/// <summary>Writes down for testers what the game and the servers say to each other, and about whose stroke.</summary>
static class PacketTrace
{
    public static void Told(MessageId id, AsyncSocketClass request)
    {
        if (!Cheat.IsAllowed || id == eSERVER_GAME_REQ.GAME_REQ_KEEPALIVE) return;
        Log.Info(request switch
        {
            sGAME_REQ_GAME_SHOT1 shot => $"REQ_SHOT1:{NameOf(Login.playerID)}_Index:{shot.ballIndex}",
            sGAME_REQ_GAME_SHOT2 shot => $"REQ_SHOT2:{NameOf(Login.playerID)}_Index:{shot.ballIndex}_EndArea:{(eTERRAIN_TYPE)shot.shotInfo.endAreaType}",
            _ => $"{id}",
        });
    }

    public static void Heard(MessageId id, AsyncSocketClass record)
    {
        if (!Cheat.IsAllowed || id == eSERVER_GAME_NOT.GAME_NOT_KEEPALIVE) return;
        Log.Info(record switch
        {
            sGAME_NOT_GAME_HOLE_PLAY hole => $"HOLE_PLAY:{NameOf(hole.firstShotPlayerVexaKey)}_Index:{hole.ballIndex}",
            sGAME_NOT_GAME_NEXT_PLAYER next => $"NEXT_PLAYER:{NameOf(next.nextShotPlayerVexaKey)}_Index:{next.ballIndex}"
                + $"_TIME:{TimeManager.SetTime(next.shotStartTime):T}",
            sGAME_NOT_GAME_SHOT1 shot => $"SHOT1:{NameOf(shot.shotPlayerVexaKey)}_Index:{shot.ballIndex}",
            sGAME_NOT_GAME_SHOT2 shot => $"SHOT2:{NameOf(shot.shotPlayerVexaKey)}_Index:{shot.ballIndex}_RTime:{shot.remainTime}"
                + $"_SCnt:{shot.shotCnt}_BCnt:{shot.ballShotCount}_EndArea:{(eTERRAIN_TYPE)shot.shotInfo.endAreaType}",
            sGAME_NOT_GAME_SHOT_TIMEOVER late => $"TIMEOVER:{NameOf(late.timeOverPlayerVexaKey)}_Index:{late.ballIndex}",
            sGAME_NOT_GAME_HOLE_RESULT result => "HOLE RESULT " + string.Join(", ", result.data.Where(static one => one.playerVexaKey != 0)
                .Select(static one => $"{NameOf(one.playerVexaKey)}:Score:{one.score}_Shot:{one.shot}_Result:{one.holeResult}")),
            _ => record.ErrorCode == 0 ? $"{id}" : $"{id}: {(eNETWORK_ERROR_MSG)record.ErrorCode}",
        });
    }

    static string NameOf(long player) => Room.GetPlayerNameByVexaID(player);
}
