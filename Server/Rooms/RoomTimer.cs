namespace Plumefrolic.Server;

/// <summary>A timer whose action runs once as an action of the room, unless the timer is set again or stopped before.</summary>
sealed class RoomTimer(Room room, TimeProvider clock)
{
    ITimer? timer;
    int version;

    public void Set(TimeSpan delay, Action onElapsed)
    {
        Stop();
        int current = version;
        timer = clock.CreateTimer(_ => room.Run(() =>
        {
            if (current == version) onElapsed();
        }), null, delay, Timeout.InfiniteTimeSpan);
    }

    public void Stop()
    {
        version++;
        timer?.Dispose();
        timer = null;
    }
}
