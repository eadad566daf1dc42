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
        Serialize(new ActionSerializer(gameControlPlayData, isReading: false));
    }

    public void ReadPacketMessage(sGAME_NOT_GAME_CONTROL_PLAY msg)
    {
        m_lPlayerId = msg.controlPlayer;
        m_eAction = (PLAYERACTION)msg.gameControlPlayData[0];
        Serialize(new ActionSerializer(msg.gameControlPlayData, isReading: true));
    }

    void Serialize(ActionSerializer serializer)
    {
        switch (m_eAction)
        {
            case PLAYERACTION.FIXEDVIEWMOVE:
                serializer.Serialize(ref m_sVector);
                break;
            case PLAYERACTION.QUARTERVIEWMOVE or PLAYERACTION.TOPVIEWMOVE:
                serializer.Serialize(ref m_sVector);
                serializer.Serialize(ref m_fFloat);
                serializer.Serialize(ref m_fFloat2);
                serializer.Serialize(ref m_fFloat3);
                break;
            case PLAYERACTION.NORMALSKILL:
                serializer.Serialize(ref m_eNormalSkill);
                break;
            case PLAYERACTION.SPECIALSKILL:
                serializer.Serialize(ref m_eSpecialSkill);
                break;
            case PLAYERACTION.ITEMUSE:
                serializer.Serialize(ref m_nInt);
                break;
            case PLAYERACTION.CRUSH or PLAYERACTION.SHOTINPUT:
                serializer.Serialize(ref m_eImpactZone);
                serializer.Serialize(ref m_fFloat);
                break;
            case PLAYERACTION.HAVESPECIALSKILL:
                serializer.Serialize(ref m_eSpecialSkill);
                serializer.Serialize(ref m_eSpecialSkill2);
                break;
            case PLAYERACTION.GETSPECIALSKILL:
                serializer.Serialize(ref m_eSpecialSkill);
                serializer.Serialize(ref m_eSpecialSkill2);
                serializer.Serialize(ref m_nInt);
                break;
        }
    }
}
