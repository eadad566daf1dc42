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
    public async Task Serve(ConnectionContext connection)
    {
        using var line = new Line(connection, clock);
        var player = new Player(line);
        players.Meet(line, player);
        try
        {
            await Serve(player, line, connection.Transport.Input);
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
            players.Leave(line);
        }
    }

    async Task Serve(Player player, Line line, PipeReader input)
    {
        var frames = new FrameReader(fromClient: true);
        while (true)
        {
            ReadResult read = await input.ReadAsync();
            line.MarkAlive();
            ReadOnlySequence<byte> rest = read.Buffer;
            FrameResult result = FrameResult.Complete;
            while (!line.IsLeaving
                && (result = Cut(frames, ref rest, out MessageId id, out AsyncSocketClass? request)) == FrameResult.Complete)
            {
                if (!requests.Takes(id)) continue;
                if (player.RequestLimiters is { } limiters && requests.IsRateLimited(id)) await limiters.WaitForTurn(id, line.Closed);
                await Answer(player, id, request);
                await line.WaitForLongList();
            }
            input.AdvanceTo(rest.Start, rest.End);
            if (line.IsLeaving || read.IsCompleted || result != FrameResult.Incomplete) return;
        }
    }

    /// <summary>Reads the next complete frame.</summary>
    /// <param name="request">Null if the frame doesn't contain a valid request.</param>
    FrameResult Cut(FrameReader frames, ref ReadOnlySequence<byte> rest, out MessageId id, out AsyncSocketClass? request)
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
            FrameResult result = frames.Read(frame.AsSpan(0, length), out _, out id, out ReadOnlySpan<byte> record);
            if (result == FrameResult.Complete && requests.Takes(id)) request = Read(id, record);
            return result;
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(frame);
        }
    }

    static AsyncSocketClass? Read(MessageId id, ReadOnlySpan<byte> record)
    {
        if (MessageCatalog.Make(id) is not { } request) return null;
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

    async ValueTask Answer(Player player, MessageId id, AsyncSocketClass? request)
    {
        try
        {
            await accounts.Begin(player);
            Answer? answer = MessageCatalog.MakeAnswerTo(id);
            eNETWORK_ERROR_MSG refusal = await Fill(player, id, request, answer);
            if (refusal != eNETWORK_ERROR_MSG.NERR_NONE)
            {
                answer = MessageCatalog.MakeAnswerTo(id);
                answer?.err = (ushort)refusal;
            }
            player.Finish(answer);
        }
        finally
        {
            Accounts.End(player);
        }
    }

    async ValueTask<eNETWORK_ERROR_MSG> Fill(Player player, MessageId id, AsyncSocketClass? request, Answer? answer)
    {
        if (request is null) return eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE;
        try
        {
            await requests.Fill(player, id, request, answer);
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
