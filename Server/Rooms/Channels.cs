using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Plumefrolic.Server;

/// <summary>Leads games to where players meet. It is this very server, but they change their connection for it.</summary>
sealed class Channels(Login login, RoundReturns returns)
{
    readonly ConcurrentDictionary<long, eCHANNEL_TYPE> bound = [];

    /// <summary>Those whose connection leads to where others are.</summary>
    readonly ConditionalWeakTable<Player, object> arrived = [];

    /// <summary>Somebody has come to where others are, and knows it.</summary>
    public event Action<Player>? Arrived;

    /// <summary>Some come without having asked for the way, as guests do.</summary>
    public void Expect(long key, eCHANNEL_TYPE channel) => bound[key] = channel;

    public bool IsAt(Player player, eCHANNEL_TYPE channel) =>
        arrived.TryGetValue(player, out _) && bound.GetValueOrDefault(player.Account.Key) == channel;

    public void Move(Player player, sGAME_REQ_MULTIPLAY_CHANNEL_MOVE request, sGAME_ANS_MULTIPLAY_CHANNEL_MOVE answer)
    {
        if (!Enum.IsDefined(request.chType)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        sGAME_ANS_MULTIPLAY_CHANNEL_MOVE way = Lead(player, request.chType);
        (answer.chType, answer.domainName, answer.port) = (way.chType, way.domainName, way.port);
    }

    /// <summary>The way to a channel, in words that a game follows whether it has asked or not.</summary>
    public sGAME_ANS_MULTIPLAY_CHANNEL_MOVE Lead(Player player, eCHANNEL_TYPE channel)
    {
        Expect(player.Key!.Value, channel);
        var way =
            new sGAME_ANS_MULTIPLAY_CHANNEL_MOVE { ack = (byte)eACK_CODE.ACK_OK, chType = channel, port = (ushort)player.Line!.Here.Port };
        way.domainName.Put(player.Line.Host);
        return way;
    }

    /// <summary>A game that has come may ask again.</summary>
    public async Task Enter(Player player, sGAME_REQ_MULTIPLAY_CHANNEL_ENTER request, sGAME_ANS_MULTIPLAY_CHANNEL_ENTER answer)
    {
        if (player.Key != request.vexaKey) await login.Return(player, request.vexaKey, request.securityKey);
        arrived.AddOrUpdate(player, player);
        answer.chType = bound.GetValueOrDefault(request.vexaKey);
        returns.Tell(player, answer.multiPlayingInfo);
        player.Afterwards(() => Arrived?.Invoke(player));
    }
}
