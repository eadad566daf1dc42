namespace Plumefrolic;

/// <summary>The messages between the game and the servers: all of them, those of one player, or the state sent to a latecomer.</summary>
public sealed class UI_InGamePacket : Component
{
    const string Me = "0000ff", MyParty = "0088ff", Opponent = "ff0000", OtherOpponents = "ff8844";

    /// <summary>The number of newest lines that can be scrolled through.</summary>
    const int Rows = 100;

    /// <summary>Holds a button for each list; the first one is the template.</summary>
    public SceneObject m_Filters;

    /// <summary>Holds the lines; the first one is the template.</summary>
    public SceneObject m_Lines;

    readonly List<(string Name, string Painted)> names = [];
    (int Version, long Player) shown;
    long player;

    [CheatMenu("Cheat/InGame/Packets")]
    static void Open() => Cheat.Show(nameof(UI_InGamePacket));

    protected override void OnEnabled()
    {
        (shown, player) = ((-1, 0), PacketTrace.All);
        names.Clear();
        NetParty? own = Room.GetParty(isMyParty: true);
        bool hasOpponent = false;
        foreach (NetPlayer one in Room.Players)
        {
            bool isMe = one.userVexaKey == Login.playerID, isOwn = own?.IsPartyMember(one.userVexaKey) == true;
            string color = isMe ? Me : isOwn ? MyParty : hasOpponent && own is not null ? OtherOpponents : Opponent;
            names.Add((one.Name, $"<color=#{color}>{one.Name}</color>"));
            hasOpponent |= !isMe && !isOwn;
        }
        List<(string Name, long Player)> lists = [("All", PacketTrace.All), ("Waiting room", PacketTrace.Waiting),
            .. Room.Players.Select(static one => (one.Name, one.userVexaKey))];
        List<CheatBtn> buttons = UIUtil.ResizeChildren<CheatBtn>(m_Filters.Transform, lists.Count);
        for (int i = 0; i < lists.Count; i++)
        {
            long wanted = lists[i].Player;
            buttons[i].SetInfo(lists[i].Name, () => player = wanted);
        }
    }

    protected override void OnFrame()
    {
        if (shown == (PacketTrace.Version, player)) return;
        shown = (PacketTrace.Version, player);
        string[] lines = [.. PacketTrace.Lines(player).Take(Rows)];
        List<Q4Text> rows = UIUtil.ResizeChildren<Q4Text>(m_Lines.Transform, lines.Length);
        for (int i = 0; i < lines.Length; i++)
            rows[i].text = names.Aggregate(lines[i], static (line, one) => one.Name == ""
                ? line : line.Replace(one.Name, one.Painted, StringComparison.Ordinal));
    }

    public void OnTouchClose() => Object.Active = false;
}
