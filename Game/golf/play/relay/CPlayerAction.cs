using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// An action of a golfer's player before the ball is struck. It is sent as a hundred bytes, of which each type only uses what it needs.
/// </summary>
public sealed class CPlayerAction
{
    public long m_lPlayerId = Login.playerID;
    public PLAYERACTION m_eAction;

    /// <summary>The aim.</summary>
    public Vector3 m_sVector;

    /// <summary>The distance from the camera to the aim, or the position of the gauge's cursor.</summary>
    public float m_fFloat;

    /// <summary>The offset of the view beyond the aim and to its right.</summary>
    public float m_fFloat2;
    public float m_fFloat3;

    /// <summary>The consumable item, or the slot of a special skill.</summary>
    public int m_nInt;

    public SKILL m_eNormalSkill;
    public SKILL m_eSpecialSkill;
    public SKILL m_eSpecialSkill2;
    public eIMPACT_ZONE m_eImpactZone;

    public void WritePacketMessage(byte[] gameControlPlayData)
    {
        gameControlPlayData[0] = (byte)m_eAction;
        Pass(new ActionSerializer(gameControlPlayData, reads: false));
    }

    public void ReadPacketMessage(sGAME_NOT_GAME_CONTROL_PLAY msg)
    {
        m_lPlayerId = msg.controlPlayer;
        m_eAction = (PLAYERACTION)msg.gameControlPlayData[0];
        Pass(new ActionSerializer(msg.gameControlPlayData, reads: true));
    }

    void Pass(ActionSerializer bytes)
    {
        switch (m_eAction)
        {
            case PLAYERACTION.FIXEDVIEWMOVE:
                bytes.Pass(ref m_sVector);
                break;
            case PLAYERACTION.QUARTERVIEWMOVE or PLAYERACTION.TOPVIEWMOVE:
                bytes.Pass(ref m_sVector);
                bytes.Pass(ref m_fFloat);
                bytes.Pass(ref m_fFloat2);
                bytes.Pass(ref m_fFloat3);
                break;
            case PLAYERACTION.NORMALSKILL:
                bytes.Pass(ref m_eNormalSkill);
                break;
            case PLAYERACTION.SPECIALSKILL:
                bytes.Pass(ref m_eSpecialSkill);
                break;
            case PLAYERACTION.ITEMUSE:
                bytes.Pass(ref m_nInt);
                break;
            case PLAYERACTION.CRUSH or PLAYERACTION.SHOTINPUT:
                bytes.Pass(ref m_eImpactZone);
                bytes.Pass(ref m_fFloat);
                break;
            case PLAYERACTION.HAVESPECIALSKILL:
                bytes.Pass(ref m_eSpecialSkill);
                bytes.Pass(ref m_eSpecialSkill2);
                break;
            case PLAYERACTION.GETSPECIALSKILL:
                bytes.Pass(ref m_eSpecialSkill);
                bytes.Pass(ref m_eSpecialSkill2);
                bytes.Pass(ref m_nInt);
                break;
        }
    }
}
