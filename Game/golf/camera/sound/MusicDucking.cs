namespace Q4;

/// <summary>Lowers the music for voices and great shots. If both apply, only the stronger reduction counts.</summary>
sealed class MusicDucking
{
    readonly Step voice = new(depth: 0.3f, fall: 0f);
    readonly Step shot = new(depth: 0.5f, fall: 0.1f);

    public float Level => Math.Min(voice.Level, shot.Level);

    public void ForVoice() => voice.Begin(least: 1f, most: 10f);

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

        float least;
        float most;

        public float Level { get; private set; } = 1f;

        public void Begin(float least, float most)
        {
            (this.least, this.most) = (least, most);
            if (fall == 0f) Level = depth;
        }

        /// <param name="needed">Keeps the music low beyond the minimum time.</param>
        public void Update(float seconds, bool needed)
        {
            bool low = least > 0f || needed && most > 0f;
            (least, most) = (least - seconds, most - seconds);
            float change = seconds * (1f - depth);
            if (!low) Level = Math.Min(1f, Level + change / Rise);
            else if (fall > 0f) Level = Math.Max(depth, Level - change / fall);
        }
    }
}
