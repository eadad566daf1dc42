namespace Plumefrolic;

/// <summary>Somebody in the room, and whether he is ready.</summary>
public sealed class UI_ClanWarRoomMember : Component
{
    public Image m_Face;
    public Q4Text m_Name;
    public SceneObject m_MasterMark;
    public SceneObject m_ReadyMark;

    public void Set(NetPlayer player)
    {
        bool isOwner = RoomManager.Instance.IsMaster(player.userVexaKey), isMe = player == RoomManager.Instance.m_tMyPlayer;
        m_Name.text = player.ShownName;
        UIUtil.ShowGolferIcon(isMe ? CharacterSlotManager.Instance.GetCharacterDeck(eDeckType.clanwar)[0] : player.CharType, m_Face);
        m_MasterMark.Active = isOwner;
        m_ReadyMark.Active = player.IsRoomReady && !isOwner;
    }
}
