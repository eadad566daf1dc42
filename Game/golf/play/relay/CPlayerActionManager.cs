using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Sends the player's actions while aiming and swinging to the others, and records them for those who watch the round later.
/// </summary>
public sealed class CPlayerActionManager : Singleton<CPlayerActionManager>
{
    /// <summary>Reused for all outgoing and incoming actions. Fields that a type doesn't use keep their last value.</summary>
    readonly CPlayerAction m_sAction = new();

    public void Send(long id, PLAYERACTION action)
    {
        m_sAction.m_eAction = action;
        Send(id);
    }

    public void Send(long id, PLAYERACTION action, Vector3 vector)
    {
        m_sAction.m_sVector = vector;
        Send(id, action);
    }

    public void Send(long id, PLAYERACTION action, MapView view)
    {
        (m_sAction.m_fFloat, m_sAction.m_fFloat2, m_sAction.m_fFloat3) = (view.Distance, view.Forward, view.Right);
        Send(id, action, view.Aim);
    }

    public void Send(long id, PLAYERACTION action, SKILL skill)
    {
        if (action == PLAYERACTION.NORMALSKILL) m_sAction.m_eNormalSkill = skill;
        else m_sAction.m_eSpecialSkill = skill;
        Send(id, action);
    }

    public void Send(long id, PLAYERACTION action, SKILL skill, SKILL skill2)
    {
        (m_sAction.m_eSpecialSkill, m_sAction.m_eSpecialSkill2) = (skill, skill2);
        Send(id, action);
    }

    public void Send(long id, PLAYERACTION action, SKILL skill, SKILL skill2, int slot)
    {
        m_sAction.m_nInt = slot;
        Send(id, action, skill, skill2);
    }

    public void Send(long id, PLAYERACTION action, int item)
    {
        m_sAction.m_nInt = item;
        Send(id, action);
    }

    public void Send(long id, PLAYERACTION action, eIMPACT_ZONE zone, float cursorTime)
    {
        (m_sAction.m_eImpactZone, m_sAction.m_fFloat) = (zone, cursorTime);
        Send(id, action);
    }

    void Send(long id)
    {
        if (CEngine.Instance?.m_bUsePlayerAction != true) return;
        sGAME_REQ_GAME_CONTROL_PLAY packet = GeneratePacket(m_sAction);
        Room.Host.OnAction(packet);
        Room.GetPlayerByVexaID(id)?.mRoundingRecords.mRecords.AddPlayActionDataForReplay(packet.gameControlPlayData);
    }

    /// <summary>Actions that only concern this device are processed in the same way as those of others.</summary>
    public void SendNotAction(long id, PLAYERACTION action)
    {
        m_sAction.m_eAction = action;
        Network.PingSend();
        byte[] data = GeneratePacket(m_sAction).gameControlPlayData;
        Network.PushNotice(new sGAME_NOT_GAME_CONTROL_PLAY { controlPlayer = id, gameControlPlayData = data });
    }

    public static sGAME_REQ_GAME_CONTROL_PLAY GeneratePacket(CPlayerAction playerAction)
    {
        var packet = new sGAME_REQ_GAME_CONTROL_PLAY();
        playerAction.WritePacketMessage(packet.gameControlPlayData);
        return packet;
    }

    public CPlayerAction Receive(sGAME_NOT_GAME_CONTROL_PLAY msg)
    {
        m_sAction.ReadPacketMessage(msg);
        return m_sAction;
    }
}
