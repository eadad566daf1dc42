namespace Plumefrolic.Server;

/// <summary>The server's clock tells the time of no place, as all stored dates do.</summary>
static class ServerClock
{
    extension(TimeProvider clock)
    {
        public DateTime Now => clock.GetUtcNow().UtcDateTime;

        /// <summary>Does something once, after a while. Nobody waits for it, so whatever goes wrong ends here, and not the server.</summary>
        public void After(TimeSpan time, Func<Task> act)
        {
            ITimer? timer = null;
            timer = clock.CreateTimer(async _ =>
            {
                timer?.Dispose();
                try
                {
                    await act();
                }
                catch (ObjectDisposedException)
                {
                    // The server has closed meanwhile.
                }
                catch (Exception fault)
                {
                    Console.Error.WriteLine($"What was to happen later has failed: {fault}");
                }
            }, null, time, Timeout.InfiniteTimeSpan);
        }

        public void After(TimeSpan time, Action act) => clock.After(time, () =>
        {
            act();
            return Task.CompletedTask;
        });
    }
}
