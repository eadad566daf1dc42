using Q4.GAME;

namespace Plumefrolic;

/// <summary>A participant controlled by the computer. Its golfer swings like any other, but without a player's input.</summary>
public sealed partial class NetAIPlayer : NetPlayer
{
    public enum NPC_TEAM_TYPE
    {
        ENEMY = 0,
        ALLY = 1,
        USER = 2,
    }

    /// <summary>Negative keys belong to no account.</summary>
    const long FirstKey = -20000;

    /// <summary>Its side in team rounds.</summary>
    public NPC_TEAM_TYPE m_eTeamType;

    public override bool IsAlly => m_eTeamType == NPC_TEAM_TYPE.ALLY;

    /// <param name="number">The golfer's number among the room's computer players, starting at 1.</param>
    public NetAIPlayer(eCHAR_TYPE character, int number)
    {
        userVexaKey = FirstKey + number;
        aiPlayer = true;
        Name = CUtil.GetCharacterName(character);
        SetDeckInfos([Golfers.MakeDeckInfo(character)]);
        IsAutoPlaying = true;
    }

    /// <summary>The opponent found for a ranked match, who plays without a recording.</summary>
    public NetAIPlayer(MatchOpponent opponent) : this(opponent.Golfer.charType, 1)
    {
        (Name, grade, matchLadderPoint) = (opponent.Name, opponent.Grade, opponent.LadderPoint);
        SetDeckInfos([opponent.Golfer]);
    }

    /// <summary>Restores the opponent of a saved round.</summary>
    public NetAIPlayer(SavedOpponent saved) : base(saved.info)
    {
        m_eTeamType = saved.team;
        ResumeRound(saved.round);
        if (saved.recording >= 0) ResumeRecording(saved.recording);
        else if (AiOpponents.GetNPC(Story.CurActInstance.mAIID).FirstOrDefault(golfer => golfer.m_golfer == CharType) is { } plan)
            ApplyPlan(plan);
    }
}
