namespace Plumefrolic.Server;

/// <summary>A timer that fires once in its room, unless it is set again or stopped before.</summary>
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
