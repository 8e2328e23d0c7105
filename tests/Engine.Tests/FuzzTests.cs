using Xunit;

namespace Farshot.Engine.Tests;

/// <summary>
/// Fuzz test of the component lifecycle: random hierarchies, flags, moves and destructions, many of them inside callbacks. Every
/// component's callbacks must keep their order.
/// </summary>
public class FuzzTests
{
    [Fact]
    public void Lifecycle_calls_keep_their_order_under_random_changes()
    {
        for (var seed = 0; seed < 600; seed++) new Run(seed).Play();
    }

    private sealed class Judge(Run run) : Component
    {
        private bool isCreated;
        private bool isEnabled;
        private bool isStarted;
        private bool isGone;

        public bool AgreesWithItsFlags => IsRunning == isEnabled && IsRunning == (Enabled && Object.IsActiveInTree);

        protected override void OnCreate() => Enter("create", !isCreated && !isEnabled, () => isCreated = true);
        protected override void OnEnable() => Enter("enable", isCreated && !isEnabled, () => isEnabled = true);
        protected override void OnStart() => Enter("start", isEnabled && !isStarted, () => isStarted = true);
        protected override void OnFixedUpdate() => Enter("fixed", isEnabled && isStarted);
        protected override void OnUpdate() => Enter("update", isEnabled && isStarted);
        protected override void OnLateUpdate() => Enter("late", isEnabled && isStarted);
        protected override void OnDisable() => Enter("disable", isEnabled, () => isEnabled = false);
        protected override void OnDestroy() => Enter("destroy", isCreated && !isEnabled, () => isGone = true);

        private void Enter(string call, bool isAllowed, Action? change = null)
        {
            if (!isAllowed || isGone) run.Fail($"{call} came when created {isCreated}, enabled {isEnabled}, started {isStarted}, gone {isGone}");
            change?.Invoke();
            run.Disturb();
        }
    }

    private sealed class Run(int seed)
    {
        private readonly Random random = new(seed);
        private readonly HeadlessGame game = new();
        private readonly List<SceneObject> objects = [];
        private readonly List<Judge> judges = [];
        private string? fault;
        private int depth;

        public void Play()
        {
            SceneObject root = new("root");
            objects.Add(root);
            game.World.Open(root);
            for (var i = 0; i < 5 && !root.IsDestroyed; i++) AddBelow(root);
            game.Step(60);
            foreach (var judge in judges.Where(judge => judge.Object.World is not null && !judge.IsDestroyed))
                if (!judge.AgreesWithItsFlags) Fail($"{judge} runs against its flags");
            Assert.True(fault is null && game.Errors.Count == 0, $"seed {seed}: {fault ?? game.Errors.FirstOrDefault()}");
        }

        public void Fail(string what) => fault ??= what;

        /// <summary>Occasionally changes a random object.</summary>
        public void Disturb()
        {
            if (depth > 3 || random.Next(4) != 0) return;
            depth++;
            var victim = AnyObject();
            switch (random.Next(9))
            {
                case 0 or 1: victim.Active = !victim.Active; break;
                case 2 when random.Next(3) == 0: victim.Destroy(); break;
                case 3 when victim.Components.Any(): victim.Components.First().Enabled ^= true; break;
                case 4 when !victim.IsDestroyed: AddBelow(victim); break;
                case 5 when victim.Components.Count > 1 && random.Next(3) == 0: victim.Components.First().Destroy(); break;
                case 6 when victim is { IsDestroyed: false, Parent: not null }: MoveSomewhere(victim); break;
                case 7 when !victim.IsDestroyed && victim.Components.Count < 4: victim.Components.Add(NewJudge()); break;
                case 8: game.World.Load(NewScene, (LoadMode)random.Next(2)); break;
            }
            depth--;
        }

        private SceneObject AnyObject() => objects[random.Next(objects.Count)];

        private SceneObject NewScene()
        {
            SceneObject scene = new("scene");
            objects.Add(scene);
            return scene;
        }

        private void MoveSomewhere(SceneObject victim)
        {
            var target = AnyObject();
            if (!target.IsDestroyed && !victim.Tree().Contains(target)) victim.MoveTo(target);
        }

        private void AddBelow(SceneObject parent)
        {
            if (judges.Count > 300) return;
            SceneObject made = new("object") { Active = random.Next(4) != 0, Components = { NewJudge(), NewJudge() } };
            if (random.Next(2) == 0) made.Children.Add(new("child") { Components = { NewJudge() } });
            objects.AddRange(made.Tree());
            parent.Children.Add(made);
        }

        private Judge NewJudge()
        {
            Judge judge = new(this) { Enabled = random.Next(5) != 0 };
            judges.Add(judge);
            return judge;
        }
    }
}
