namespace Plumefrolic.Server;

/// <summary>A timer whose action runs once as an action of the room, unless the timer is set again or stopped before.</summary>
sealed class RoomTimer(Room room, TimeProvider time)
{
    ITimer? timer;
    int setting;

    public void Set(TimeSpan after, Action ring)
    {
        Stop();
        int current = setting;
        timer = time.CreateTimer(_ => room.Do(() =>
        {
            if (current == setting) ring();
        }), null, after, Timeout.InfiniteTimeSpan);
    }

    public void Stop()
    {
        setting++;
        timer?.Dispose();
        timer = null;
    }
}
