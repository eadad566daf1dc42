namespace Plumefrolic.Server;

/// <summary>The server's clock tells the time of no place, as all stored dates do.</summary>
static class ServerClock
{
    extension(TimeProvider clock)
    {
        public DateTime Now => clock.GetUtcNow().UtcDateTime;
    }
}
