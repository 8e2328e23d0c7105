using System.Collections;

namespace Farshot.Engine;

/// <summary>
/// A node of the scene tree with components and children. Outside a world it is a template: data, nothing runs. Attached to
/// a scene or a live parent, its components are injected and then activated. Builders return subclasses that name the parts of what
/// they built; a clone is a plain object.
/// </summary>
public class SceneObject : Entity
{
    private readonly List<Component> components = [];
    private readonly List<SceneObject> children = [];

    public SceneObject(string name)
    {
        Name = name;
        Transform = new(this);
        Components = new(this);
        Children = new(this);
    }

    public string Name { get; set; }
    public Transform Transform { get; }
    public ComponentList Components { get; }
    public ChildList Children { get; }
    public SceneObject? Parent { get; private set; }
    public World? World { get; private set; }

    /// <summary>Determines which cameras see the object and what it collides with; see <see cref="Layers"/>.</summary>
    public int Layer { get; set; }

    /// <summary>The object's own flag; <see cref="IsActiveInTree"/> includes those of all parents.</summary>
    public bool Active
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Parent?.Transform.Layout?.Rearrange();
            RefreshTree();
        }
    } = true;

    public bool IsActiveInTree { get; private set; }

    public string Path => Parent is { } parent ? $"{parent.Path}/{Name}" : Name;

    /// <summary>The scene of the object: its topmost parent, or the object itself.</summary>
    public SceneObject Root => Parent?.Root ?? this;

    /// <summary>Index among the siblings; can be changed.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent) return;
            var (before, place) = (parent.children.IndexOf(this), Math.Clamp(value, 0, parent.children.Count - 1));
            if (before < 0 || before == place) return;
            parent.children.RemoveAt(before);
            parent.children.Insert(place, this);
            parent.Transform.Layout?.Rearrange();
        }
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    public T Require<T>() where T : class => Get<T>() ?? throw new InvalidOperationException($"{Path} has no {typeof(T).Name}.");

    public T Add<T>(T component) where T : Component
    {
        Components.Add(component);
        return component;
    }

    /// <summary>The component of a type; created if the object has none.</summary>
    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add(new T());

    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    /// <summary>The first component of a type on this object or below, parents first.</summary>
    public T? GetInTree<T>(bool inactive = true) where T : class
    {
        if (!inactive && !Active) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetInTree<T>(inactive) is { } found) return found;
        return null;
    }

    public T RequireInTree<T>() where T : class => GetInTree<T>() ?? throw new InvalidOperationException($"{Path} contains no {typeof(T).Name}.");

    /// <summary>All components of a type on this object and below, parents first.</summary>
    public List<T> GetAllInTree<T>(bool inactive = true) where T : class
    {
        List<T> found = [];
        CollectInTree(found, inactive);
        return found;
    }

    private void CollectInTree<T>(List<T> found, bool inactive) where T : class
    {
        if (!inactive && !Active) return;
        foreach (var component in components)
            if (component is T match && !component.IsDestroyed) found.Add(match);
        foreach (var child in children) child.CollectInTree(found, inactive);
    }

    /// <summary>The object at a path of names below this one; null if there is none.</summary>
    public SceneObject? Find(string path)
    {
        SceneObject? place = this;
        foreach (var name in path.Split('/')) place = place?.children.Find(child => child.Name == name);
        return place;
    }

    /// <summary>This object and all objects below it, parents first.</summary>
    public List<SceneObject> Tree()
    {
        List<SceneObject> tree = [];
        Collect(this);
        return tree;

        void Collect(SceneObject node)
        {
            tree.Add(node);
            foreach (var child in node.children) Collect(child);
        }
    }

    /// <summary>Changes the parent. Keeps the placement in the world or, on request, that relative to the parent.</summary>
    public void MoveTo(SceneObject parent, bool keepWorldPlace = true)
    {
        var (position, rotation, scale) = (Transform.WorldPosition, Transform.WorldRotation, Transform.WorldScale);
        parent.Children.Add(this);
        if (!keepWorldPlace) return;
        Transform.WorldPosition = position;
        Transform.WorldRotation = rotation;
        var outer = parent.Transform.WorldScale;
        Transform.Scale = new(Part(scale.X, outer.X), Part(scale.Y, outer.Y), Part(scale.Z, outer.Z));
        parent.Transform.Layout?.Rearrange(); // a layout group arranges its new child

        static float Part(float whole, float outer) => outer == 0 ? 0 : whole / outer;
    }

    /// <summary>
    /// Destroys the whole tree. It counts as missing at once; OnDisable and OnDestroy run before the frame is drawn. A tree that
    /// never joined a world is released at once.
    /// </summary>
    public override void Destroy()
    {
        if (IsDestroyed) return;
        foreach (var gone in Tree())
        {
            gone.IsDestroyed = true;
            foreach (var component in gone.components) component.IsDestroyed = true;
        }
        foreach (var component in Tree().SelectMany(static gone => gone.components).ToList()) component.EndWaits();
        Parent?.children.Remove(this); // can no longer be found; Parent stays until the teardown
        Parent?.Transform.Layout?.Rearrange();
        if (World is { } world) world.QueueTearDown(this);
        else TearDown();
    }

    internal void TearDown()
    {
        var tree = Tree();
        Component[] all = [.. tree.SelectMany(static gone => gone.components)];
        foreach (var component in all) component.TearDown();
        foreach (var gone in tree) gone.components.Clear(); // otherwise a forgotten reference to one object would keep the whole scene in memory
        Parent = null;
    }

    internal void Forget(Component component) => components.Remove(component);

    internal void Enter(World world)
    {
        var tree = Tree();
        foreach (var entered in tree) entered.World = world;
        Component[] all = [.. tree.SelectMany(o => o.components)];
        foreach (var component in all) world.Inject(component);
        RefreshTree();
    }

    private void RequireAlive()
    {
        if (IsDestroyed) throw new InvalidOperationException($"{Path} is destroyed; nothing can join it.");
    }

    /// <summary>Whether the other object is a parent of this one, at any distance.</summary>
    public bool IsBelow(SceneObject other) => Parent is { } parent && (parent == other || parent.IsBelow(other));

    private void Detach()
    {
        Parent?.children.Remove(this);
        Parent?.Transform.Layout?.Rearrange();
        Parent = null;
    }

    /// <summary>Creates everything below before it is enabled, so that OnEnable can use the whole tree.</summary>
    private void RefreshTree()
    {
        if (World is null) return;
        List<Component> affected = [];
        Spread(affected);
        foreach (var component in affected) component.Create();
        foreach (var component in affected) component.Refresh();
    }

    private void Spread(List<Component> affected)
    {
        var isActive = Active && World is not null && (Parent is null || Parent.IsActiveInTree);
        if (isActive == IsActiveInTree) return;
        IsActiveInTree = isActive;
        affected.AddRange(components);
        foreach (var child in children) child.Spread(affected);
    }

    public sealed class ComponentList(SceneObject owner) : IEnumerable<Component>
    {
        public int Count => owner.components.Count;

        public void Add(Component component)
        {
            owner.RequireAlive();
            if (component.Object is not null) throw new InvalidOperationException($"{component} already has an object.");
            component.Object = owner;
            owner.components.Add(component);
            component.OnAttached();
            if (owner.World is not { } world) return;
            world.Inject(component);
            component.Create();
            component.Refresh();
        }

        public void AddRange(params ReadOnlySpan<Component> several)
        {
            foreach (var component in several) Add(component);
        }

        public List<Component>.Enumerator GetEnumerator() => owner.components.GetEnumerator();
        IEnumerator<Component> IEnumerable<Component>.GetEnumerator() => GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }

    public sealed class ChildList(SceneObject owner) : IEnumerable<SceneObject>
    {
        public int Count => owner.children.Count;
        public SceneObject this[int index] => owner.children[index];

        public void Add(SceneObject child)
        {
            owner.RequireAlive();
            child.RequireAlive();
            if (owner == child || owner.IsBelow(child)) throw new InvalidOperationException($"{child.Path} cannot join its own tree.");
            child.Detach();
            child.Parent = owner;
            owner.children.Add(child);
            child.Transform.Invalidate();
            owner.Transform.Layout?.Rearrange();
            if (owner.World is { } world && child.World is null) child.Enter(world);
            else child.RefreshTree();
        }

        public void AddRange(params ReadOnlySpan<SceneObject> several)
        {
            foreach (var child in several) Add(child);
        }

        public List<SceneObject>.Enumerator GetEnumerator() => owner.children.GetEnumerator();
        IEnumerator<SceneObject> IEnumerable<SceneObject>.GetEnumerator() => GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }
}
