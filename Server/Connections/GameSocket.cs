using System.Buffers;
using System.Buffers.Binary;
using System.IO.Pipelines;
using Microsoft.AspNetCore.Connections;

namespace Plumefrolic.Server;

/// <summary>
/// Handles the requests of each game one after another, but independently of other games. An answer is sent when all changes have been
/// saved.
/// </summary>
sealed class GameSocket(RequestTable requests, Accounts accounts, OnlinePlayers players, TimeProvider clock)
{
    public async Task Serve(ConnectionContext context)
    {
        using var connection = new GameConnection(context, clock);
        var player = new Player(connection);
        players.AddConnection(connection, player);
        try
        {
            await Serve(player, connection, context.Transport.Input);
        }
        catch (Exception exception) when (exception is IOException or OperationCanceledException or ObjectDisposedException)
        {
            // The client has disconnected.
        }
        catch (Exception exception)
        {
            Console.Error.WriteLine($"The connection of player {player.Key} failed: {exception}");
        }
        finally
        {
            players.RemoveConnection(connection);
        }
    }

    async Task Serve(Player player, GameConnection connection, PipeReader input)
    {
        var frameReader = new FrameReader(fromClient: true);
        while (true)
        {
            ReadResult received = await input.ReadAsync();
            connection.MarkAlive();
            ReadOnlySequence<byte> rest = received.Buffer;
            FrameResult result = FrameResult.Complete;
            while (!connection.IsClosing
                && (result = ReadFrame(frameReader, ref rest, out MessageId id, out AsyncSocketClass? request)) == FrameResult.Complete)
            {
                if (!requests.Accepts(id)) continue;
                if (player.RequestLimiters is { } limiters && requests.IsRateLimited(id)) await limiters.WaitForTurn(id, connection.Closed);
                await HandleRequest(player, id, request);
                await connection.WaitForLongList();
            }
            input.AdvanceTo(rest.Start, rest.End);
            if (connection.IsClosing || received.IsCompleted || result != FrameResult.Incomplete) return;
        }
    }

    /// <summary>Reads the next complete frame.</summary>
    /// <param name="request">Null if the frame doesn't contain a valid request.</param>
    FrameResult ReadFrame(FrameReader frameReader, ref ReadOnlySequence<byte> rest, out MessageId id, out AsyncSocketClass? request)
    {
        (id, request) = (default, null);
        Span<byte> header = stackalloc byte[SIZE_DEFINE.MAX_HEADER_SIZE];
        if (rest.Length < header.Length) return FrameResult.Incomplete;
        rest.Slice(0, header.Length).CopyTo(header);
        int length = Math.Max(header.Length, BinaryPrimitives.ReadUInt16LittleEndian(header));
        if (rest.Length < length) return FrameResult.Incomplete;

        byte[] frame = ArrayPool<byte>.Shared.Rent(length);
        try
        {
            rest.Slice(0, length).CopyTo(frame);
            rest = rest.Slice(length);
            FrameResult result = frameReader.Read(frame.AsSpan(0, length), out _, out id, out ReadOnlySpan<byte> record);
            if (result == FrameResult.Complete && requests.Accepts(id)) request = Read(id, record);
            return result;
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(frame);
        }
    }

    static AsyncSocketClass? Read(MessageId id, ReadOnlySpan<byte> record)
    {
        if (MessageCatalog.Create(id) is not { } request) return null;
        try
        {
            PacketSerializer.Read(request, record);
            return request;
        }
        catch (WireException)
        {
            return null;
        }
    }

    async ValueTask HandleRequest(Player player, MessageId id, AsyncSocketClass? request)
    {
        try
        {
            await accounts.LockAccount(player);
            Answer? answer = MessageCatalog.CreateAnswerTo(id);
            eNETWORK_ERROR_MSG error = await TryHandle(player, id, request, answer);
            if (error != eNETWORK_ERROR_MSG.NERR_NONE)
            {
                answer = MessageCatalog.CreateAnswerTo(id);
                answer?.err = (ushort)error;
            }
            player.Finish(answer);
        }
        finally
        {
            Accounts.UnlockAccount(player);
        }
    }

    async ValueTask<eNETWORK_ERROR_MSG> TryHandle(Player player, MessageId id, AsyncSocketClass? request, Answer? answer)
    {
        if (request is null) return eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE;
        try
        {
            await requests.Handle(player, id, request, answer);
            if (requests.IsReadOnly(id)) await accounts.TryCommit(player, id.ToString());
            else await accounts.Commit(player);
            return eNETWORK_ERROR_MSG.NERR_NONE;
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            return accounts.Undo(player, id.ToString(), exception);
        }
    }
}
