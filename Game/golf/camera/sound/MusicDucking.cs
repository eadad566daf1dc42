namespace Q4;

/// <summary>Lowers the music for voices and great shots. If both apply, only the stronger reduction counts.</summary>
sealed class MusicDucking
{
    readonly Step voice = new(depth: 0.3f, fall: 0f);
    readonly Step shot = new(depth: 0.5f, fall: 0.1f);

    public float Level => Math.Min(voice.Level, shot.Level);

    public void ForVoice() => voice.Begin(min: 1f, max: 10f);

    public void ForShot(float seconds)
    {
        if (seconds > 0f) shot.Begin(seconds, seconds);
    }

    public void Update(float seconds, bool speaking)
    {
        voice.Update(seconds, speaking);
        shot.Update(seconds, false);
    }

    sealed class Step(float depth, float fall)
    {
        const float Rise = 1f;

        float min;
        float max;

        public float Level { get; private set; } = 1f;

        public void Begin(float min, float max)
        {
            (this.min, this.max) = (min, max);
            if (fall == 0f) Level = depth;
        }

        /// <param name="needed">Keeps the music low beyond the minimum time.</param>
        public void Update(float seconds, bool needed)
        {
            bool low = min > 0f || needed && max > 0f;
            (min, max) = (min - seconds, max - seconds);
            float change = seconds * (1f - depth);
            if (!low) Level = Math.Min(1f, Level + change / Rise);
            else if (fall > 0f) Level = Math.Max(depth, Level - change / fall);
        }
    }
}
