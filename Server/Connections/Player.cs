using System.Buffers;
using Microsoft.AspNetCore.Connections;

namespace Plumefrolic.Server;

/// <summary>A game at the other end of a connection, and the account that it plays once it has logged in.</summary>
sealed class Player(ConnectionContext connection)
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(1);

    [ThreadStatic] static FrameWriter? frames;

    readonly SemaphoreSlim sending = new(1);
    readonly TaskCompletionSource gone = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly List<AsyncSocketClass> notices = [];
    Account? account;

    /// <summary>Whose place the player has taken; null before the login.</summary>
    public long? Key { get; set; }

    /// <exception cref="Refusal">Nobody has logged in.</exception>
    public Account Account
    {
        get => account ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_AUTHFAILED);
        set => account = value;
    }

    /// <summary>Is over when the connection has ended and all that it did is stored.</summary>
    public Task Gone => gone.Task;

    public bool IsLeaving { get; private set; }

    public void HasGone() => gone.TrySetResult();

    /// <summary>Goes out before the answer, when all that the request changed is stored.</summary>
    public void Tell(AsyncSocketClass notice) => notices.Add(notice);

    public void ForgetNotices() => notices.Clear();

    public async Task Answer(Answer answer)
    {
        notices.Add(answer);
        await Send(notices);
        notices.Clear();
    }

    async Task Send(IReadOnlyList<AsyncSocketClass> messages)
    {
        await sending.WaitAsync();
        try
        {
            foreach (AsyncSocketClass message in messages) Write(message);
            await connection.Transport.Output.FlushAsync();
        }
        finally
        {
            sending.Release();
        }
    }

    void Write(AsyncSocketClass message)
    {
        frames ??= new FrameWriter(fromClient: false, 0);
        connection.Transport.Output.Write(frames.Plain(message).Span);
    }

    /// <summary>Whoever no longer listens leaves without a word.</summary>
    public async Task SendAway(AsyncSocketClass reason)
    {
        await Task.WhenAny(Send([reason]), Task.Delay(Patience));
        HangUp();
    }

    /// <summary>Takes no more requests. The one in hand is finished.</summary>
    public void HangUp()
    {
        IsLeaving = true;
        connection.Transport.Input.CancelPendingRead();
        connection.Transport.Output.CancelPendingFlush();
    }
}
