namespace Plumefrolic.Server;

/// <summary>The server's clock tells the time of no place, as all stored dates do.</summary>
static class ServerClock
{
    extension(TimeProvider clock)
    {
        public DateTime Now => clock.GetUtcNow().UtcDateTime;

        /// <summary>Does something once, after a while.</summary>
        public void After(TimeSpan time, Action act)
        {
            ITimer? timer = null;
            timer = clock.CreateTimer(_ =>
            {
                timer?.Dispose();
                act();
            }, null, time, Timeout.InfiniteTimeSpan);
        }
    }
}
