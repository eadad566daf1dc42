using System.Numerics;

namespace Plumefrolic;

/// <content>In a switch match the golfers of a party take turns on its balls.</content>
public partial class CPlayer
{
    /// <summary>Which of the party's balls the golfer plays.</summary>
    public int m_nShotBallIndex { get; set; }

    /// <summary>Null where everybody plays an own ball.</summary>
    internal NetParty? Party => Room.m_GameRuleType == eGAME_RULE.SWITCH_MATCH ? GetNetPlayer()?.mParty : null;

    /// <summary>It is the partner's turn to strike: both go on together.</summary>
    public bool AwaitsPartner => Party?.GetBall(m_nShotBallIndex)?.IsStruck == true;

    /// <summary>Where the golfer's ball is played from next. A partner may have struck it last.</summary>
    Vector3 NextLie(NetPlayer participant) =>
        Party?.GetNextPosition(m_nShotBallIndex, out _) ?? participant.mRoundingRecords.GetLastPostion(out _);

    /// <returns>Whether the view comes here. A golfer that has finished one ball may go on with another.</returns>
    bool TakePartyTurn(sGAME_NOT_GAME_NEXT_PLAYER msg)
    {
        m_nShotBallIndex = msg.ballIndex;
        if (PlayerState is > PLAYERSTATE.PS_SHOTEND and not PLAYERSTATE.PS_COUNT) PlayerState = PLAYERSTATE.PS_SHOTEND;
        if (Room.CurGameRule?.CheckChangePlayer(msg) == true) return true;
        NextShot();
        return false;
    }
}
