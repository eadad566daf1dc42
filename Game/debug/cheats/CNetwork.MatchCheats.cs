namespace Plumefrolic;

/// <content>Requests that change grades, seasons and tricks for testers.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_CHEAT_SET_MATCH_GRADE(eMATCH_GRADE grade, byte gradeLevel, byte scalp) =>
        Send(new sGAME_REQ_CHEAT_SET_MATCH_GRADE { matchGrade = grade, matchGradeLevel = gradeLevel, scalp = scalp });

    void OnGameAnsCheatSetMatchGrade(sGAME_ANS_CHEAT_SET_MATCH_GRADE msg)
    {
        if (!Accept(msg)) return;
        Matches.SetServerMatchData(msg.matchInfo, isUpdate: true);
        Changes.Mark();
    }

    /// <summary>A notice about the new season follows.</summary>
    public SentRequest GAME_REQ_CHEAT_MATCH_NEW_SEASON(bool isLastSeasonPlayer) =>
        Send(new sGAME_REQ_CHEAT_MATCH_NEW_SEASON { IsLastSeasonPlayer = isLastSeasonPlayer });

    public SentRequest GAME_REQ_CHEAT_GET_MATCH_BOX_KEY() => Send(new sGAME_REQ_CHEAT_GET_MATCH_BOX_KEY());

    void OnGameAnsCheatGetMatchBoxKey(sGAME_ANS_CHEAT_GET_MATCH_BOX_KEY msg) => Accept(msg);

    public SentRequest GAME_REQ_CHEAT_MATCH_PROGRESS_INDEX(ushort progressIndex) =>
        Send(new sGAME_REQ_CHEAT_MATCH_PROGRESS_INDEX { progressIndex = progressIndex });

    void OnGameAnsCheatMatchProgressIndex(sGAME_ANS_CHEAT_MATCH_PROGRESS_INDEX msg)
    {
        if (Accept(msg)) Matches.UpdateMatchProgressReceivedId(msg.progressIndex);
    }

    public SentRequest GAME_REQ_CHEAT_LEARNING_MODE_SET(long groupID, byte level, byte grade, byte currentEntryCount) =>
        Send(new sGAME_REQ_CHEAT_LEARNING_MODE_SET
        {
            reqInfo = new LEARNING_MODE_INFO
            {
                groupId = groupID, modeLevel = level, modeGrade = grade, currentEntryCnt = currentEntryCount,
            },
        });

    void OnGameAnsCheatLearningModeSet(sGAME_ANS_CHEAT_LEARNING_MODE_SET msg)
    {
        if (!Accept(msg)) return;
        LEARNING_MODE_INFO info = msg.resultInfo;
        Tricks.SetLearningModeInfo(info);
        Tricks.SetLearningModeClearInfo(new LEARNING_MODE_CLEAR_INFO
        {
            groupId = info.groupId, level = info.modeLevel, grade = info.modeGrade,
        });
        Changes.Mark();
    }

    /// <summary>The usual request, for testers.</summary>
    public SentRequest GAME_REQ_CHEAT_ROOM_CREATE_CLUB_WAR_MATCH(int stageId) =>
        Send(new sGAME_REQ_CHEAT_ROOM_CREATE_CLUB_WAR_MATCH { stageId = stageId });
}
