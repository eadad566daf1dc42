namespace Plumefrolic;

/// <summary>The messages between the game and the servers: all of them, those of one player, or the state sent to a latecomer.</summary>
public sealed class UI_InGamePacket : Component
{
    const string OwnColor = "0000ff", PartnerColor = "0088ff", OpponentColor = "ff0000", OtherOpponentColor = "ff8844";

    /// <summary>The number of newest lines that can be scrolled through.</summary>
    const int MaxRows = 100;

    /// <summary>Holds a button for each list; the first one is the template.</summary>
    public SceneObject m_Filters;

    /// <summary>Holds the lines; the first one is the template.</summary>
    public SceneObject m_Lines;

    readonly List<(string Name, string Painted)> names = [];
    (int Version, long Player) shownState;
    long player;

    [CheatMenu("Cheat/InGame/Packets")]
    static void Open() => Cheat.Show(nameof(UI_InGamePacket));

    protected override void OnEnabled()
    {
        (shownState, player) = ((-1, 0), PacketTrace.AllPlayers);
        names.Clear();
        NetParty? ownParty = Room.GetParty(isMyParty: true);
        bool hasOpponent = false;
        foreach (NetPlayer roomPlayer in Room.Players)
        {
            bool isMe = roomPlayer.userVexaKey == Login.playerID, isOwn = ownParty?.IsPartyMember(roomPlayer.userVexaKey) == true;
            string color = isMe ? OwnColor : isOwn ? PartnerColor : hasOpponent && ownParty is not null ? OtherOpponentColor
                : OpponentColor;
            names.Add((roomPlayer.Name, $"<color=#{color}>{roomPlayer.Name}</color>"));
            hasOpponent |= !isMe && !isOwn;
        }
        List<(string Name, long Player)> lists = [("All", PacketTrace.AllPlayers), ("Waiting room", PacketTrace.WaitingRoom),
            .. Room.Players.Select(static roomPlayer => (roomPlayer.Name, roomPlayer.userVexaKey))];
        List<CheatBtn> buttons = UIUtil.ResizeChildren<CheatBtn>(m_Filters.Transform, lists.Count);
        for (int i = 0; i < lists.Count; i++)
        {
            long listPlayer = lists[i].Player;
            buttons[i].SetInfo(lists[i].Name, () => player = listPlayer);
        }
    }

    protected override void OnFrame()
    {
        if (shownState == (PacketTrace.Version, player)) return;
        shownState = (PacketTrace.Version, player);
        string[] lines = [.. PacketTrace.GetLines(player).Take(MaxRows)];
        List<Q4Text> rows = UIUtil.ResizeChildren<Q4Text>(m_Lines.Transform, lines.Length);
        for (int i = 0; i < lines.Length; i++)
            rows[i].text = names.Aggregate(lines[i], static (line, entry) => entry.Name == ""
                ? line : line.Replace(entry.Name, entry.Painted, StringComparison.Ordinal));
    }

    public void OnTouchClose() => Object.Active = false;
}
