namespace Q4;

/// <summary>The course of a simulated hole. It is in a separate world, because the lobby also uses a course.</summary>
public sealed class SimulatedCourse : IDisposable
{
    readonly RayWorld world = new();
    readonly uint id;
    readonly int cup;

    /// <param name="cup">Counted from 0; -1 draws one.</param>
    public SimulatedCourse(uint id, int cup)
    {
        (this.id, this.cup) = (id, cup);
        Hole = CCourseData.Instance.GetHoleByID(id) ?? throw new InvalidDataException($"There is no hole {id}.");
        CourseCollisionData collisionData = CourseCollisionDataManager.Instance.GetCourseData(Hole.mSceneName)
            ?? throw new InvalidDataException($"{Hole.mSceneName} isn't stored.");
        using RayWorld.Visit visit = Enter();
        Terrain.ClearCachedCollisionGameObject();
        Collision = new CourseCollision(Hole, collisionData, cup);
        Collision.CreateCourse();
    }

    public Hole Hole { get; }

    public CourseCollision Collision { get; }

    public bool IsFor(uint otherId, int otherCup) => (id, cup) == (otherId, otherCup);

    /// <summary>Prepares the world in the background for the first ray. Call <see cref="Enter"/> only after it has finished.</summary>
    public Task Prepare() => Task.Run(world.Build);

    /// <summary>Until the visit is disposed, all rays hit this course.</summary>
    public RayWorld.Visit Enter() => world.Enter();

    public void Dispose()
    {
        using RayWorld.Visit visit = Enter();
        Collision.ClearCourse();
    }
}
