namespace Farshot.Engine;

/// <summary>The scene graph: all open scenes, the lists of running components, and the queue of destroyed objects.</summary>
public sealed class World(Action<Exception, object> report)
{
    private readonly List<Component> running = [];
    private readonly List<Entity> dead = [];
    private readonly List<SceneObject> scenes = [];
    private readonly Queue<Action> requests = new();
    private List<Component> enlisted = [];
    private List<Component> spare = [];
    private SceneObject? persistent;

    /// <summary>Injects the dependencies of a component, once, before OnCreate.</summary>
    public Action<Component> Injector { get; set; } = static _ => { };

    /// <summary>The open scenes, the oldest first. A scene is an object without a parent.</summary>
    public IReadOnlyList<SceneObject> Scenes => scenes;

    /// <summary>Number of loads that replaced all open scenes.</summary>
    public int Changes { get; private set; }

    /// <summary>The program is ending: what is destroyed now has not been closed by the player.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>The scene that is kept when others are replaced, for objects that outlive a scene.</summary>
    public SceneObject Persistent => persistent ??= Open(new("Persistent"));

    /// <summary>All active components of a type in the open scenes, in the order of the hierarchy.</summary>
    public List<T> GetAll<T>(bool inactive = false) where T : class => [.. scenes.SelectMany(scene => scene.GetAllInTree<T>(inactive))];

    /// <summary>
    /// Opens a scene after this frame's destruction. It is built before the old one closes, which stays if that fails.
    /// <paramref name="prepare"/> loads what the scene needs beforehand, a slice a frame.
    /// </summary>
    public SceneLoad Load(Func<SceneObject> build, LoadMode mode = LoadMode.Single, Func<SceneLoad, Task>? prepare = null)
    {
        SceneLoad load = new();
        if (prepare is null) Request();
        else Prepare().Forget();
        return load;

        async Task Prepare()
        {
            load.Status = LoadStatus.Preparing;
            try
            {
                await prepare(load);
                Request();
            }
            catch (Exception error) { load.Fail(error); }
        }

        void Request() => requests.Enqueue(() =>
        {
            try
            {
                var scene = build(); // before the old scene is destroyed: if building fails, the old scene stays
                if (mode is LoadMode.Single) CloseAll();
                load.Finish(Open(scene));
            }
            catch (Exception error) when (load.Status is not LoadStatus.Done) { load.Fail(error); }
        });
    }

    /// <summary>Opens a scene immediately.</summary>
    public SceneObject Open(SceneObject scene)
    {
        scenes.Add(scene);
        scene.Enter(this);
        return scene;
    }

    private void CloseAll()
    {
        foreach (var scene in scenes)
            if (scene != persistent) scene.Destroy();
        TearDownDestroyed();
        Changes++;
    }

    /// <summary>Starts the components that were enabled since the last frame, and removes the disabled ones.</summary>
    public void StartNew()
    {
        running.RemoveAll(static c =>
        {
            if (c.IsRunning) return false;
            c.IsListed = false;
            return true;
        });
        (enlisted, spare) = (spare, enlisted);
        foreach (var component in spare)
        {
            if (!component.IsRunning || component.IsDestroyed || component.IsListed) continue;
            component.Start();
            component.IsListed = true;
            running.Add(component);
        }
        spare.Clear();
    }

    public void FixedUpdate() => ForRunning(static c => c.FixedUpdate());
    public void Update() => ForRunning(static c => c.Update());
    public void LateUpdate() => ForRunning(static c => c.LateUpdate());

    /// <summary>Tears down the objects that were destroyed since the last frame, and then opens the requested scenes.</summary>
    public void EndFrame()
    {
        TearDownDestroyed();
        while (requests.TryDequeue(out var request)) Guard(request, static r => r());
    }

    /// <summary>Tears down all scenes at the end of the program.</summary>
    public void Close()
    {
        IsClosed = true;
        foreach (var scene in scenes) scene.Destroy();
        TearDownDestroyed();
    }

    /// <summary>Tears down the destroyed objects.</summary>
    public void TearDownDestroyed()
    {
        for (var i = 0; i < dead.Count; i++) // the teardown may destroy further objects
        {
            switch (dead[i])
            {
                case SceneObject scene:
                    scene.TearDown();
                    scenes.Remove(scene);
                    break;
                case Component component:
                    component.TearDown();
                    component.Object.Forget(component);
                    break;
            }
        }
        dead.Clear();
    }

    internal void Enlist(Component component) => enlisted.Add(component);
    internal void QueueTearDown(Entity entity) => dead.Add(entity);

    internal void Inject(Component component)
    {
        if (component.IsInjected) return;
        component.IsInjected = true;
        Guard((component, Injector), static x => x.Injector(x.component));
    }

    internal void Guard<T>(T target, Action<T> call)
    {
        try { call(target); }
        catch (Exception error) { report(error, target!); }
    }

    private void ForRunning(Action<Component> call)
    {
        foreach (var component in running)
            if (component.IsRunning && !component.IsDestroyed)
                Guard(component, call);
    }
}
