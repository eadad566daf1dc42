using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Plumefrolic.Server;

/// <summary>The channels in which players meet. All of them are on this server, but games open a new connection for each.</summary>
sealed class Channels(Login login, RoundReturns returns)
{
    readonly ConcurrentDictionary<long, eCHANNEL_TYPE> assignedChannels = [];

    /// <summary>The players whose connection has entered a channel.</summary>
    readonly ConditionalWeakTable<Player, object> arrivedPlayers = [];

    /// <summary>Raised when a player has entered a channel and received the answer.</summary>
    public event Action<Player>? Arrived;

    /// <summary>Assigns a player to a channel, even if the game hasn't requested it, for example after an invitation.</summary>
    public void Assign(long key, eCHANNEL_TYPE channel) => assignedChannels[key] = channel;

    public bool IsAt(Player player, eCHANNEL_TYPE channel) =>
        arrivedPlayers.TryGetValue(player, out _) && assignedChannels.GetValueOrDefault(player.Account.Key) == channel;

    public void Move(Player player, sGAME_REQ_MULTIPLAY_CHANNEL_MOVE request, sGAME_ANS_MULTIPLAY_CHANNEL_MOVE answer)
    {
        if (!Enum.IsDefined(request.chType)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        sGAME_ANS_MULTIPLAY_CHANNEL_MOVE message = CreateMoveMessage(player, request.chType);
        (answer.chType, answer.domainName, answer.port) = (message.chType, message.domainName, message.port);
    }

    /// <summary>Creates the message that makes a game move to a channel. It also works if the game hasn't requested it.</summary>
    public sGAME_ANS_MULTIPLAY_CHANNEL_MOVE CreateMoveMessage(Player player, eCHANNEL_TYPE channel)
    {
        Assign(player.Key!.Value, channel);
        var message = new sGAME_ANS_MULTIPLAY_CHANNEL_MOVE
        {
            ack = (byte)eACK_CODE.ACK_OK, chType = channel, port = (ushort)player.Connection!.LocalAddress.Port,
        };
        message.domainName.Put(player.Connection.Host);
        return message;
    }

    /// <summary>Also called by games that are already in the channel.</summary>
    public async Task Enter(Player player, sGAME_REQ_MULTIPLAY_CHANNEL_ENTER request, sGAME_ANS_MULTIPLAY_CHANNEL_ENTER answer)
    {
        if (player.Key != request.vexaKey) await login.ResumeSession(player, request.vexaKey, request.securityKey);
        arrivedPlayers.AddOrUpdate(player, player);
        answer.chType = assignedChannels.GetValueOrDefault(request.vexaKey);
        returns.DescribeRunningRound(player, answer.multiPlayingInfo);
        player.Afterwards(() => Arrived?.Invoke(player));
    }
}
