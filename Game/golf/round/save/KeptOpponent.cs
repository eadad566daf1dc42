using NetMessage;

namespace Q4.GAME;

/// <summary>An opponent that the device plays, as a kept round remembers it.</summary>
public sealed class KeptOpponent
{
    public JOIN_INFO info = new();
    public RoundingRecord round = new();

    public static KeptOpponent Of(NetPlayer player)
    {
        var kept = new KeptOpponent { round = CUtil.DeepCopy(player.mRoundingRecords) };
        PacketSerializer.Copy<JOIN_INFO>(player, kept.info);
        return kept;
    }
}
