namespace Farshot.Engine.Animation;

/// <summary>The parameters of an animator's transitions. Triggers are bools that reset when a transition uses them.</summary>
internal sealed class Parameters
{
    private readonly Dictionary<string, double> values = [];
    private readonly HashSet<string> triggers = [];
    private readonly List<string> used = [];

    public Parameters(StateMachine machine)
    {
        foreach (var layer in machine.Layers)
        {
            Declare(layer.FromAny);
            foreach (var state in layer.States) Declare(state.Exits);
        }

        void Declare(List<Transition> transitions)
        {
            foreach (var transition in transitions)
                foreach (var condition in transition.When) values.TryAdd(condition.Parameter, 0);
        }
    }

    public double this[string name] => values.GetValueOrDefault(name);

    /// <summary>Returns false when no transition uses the parameter, as with a misspelt name. Only the first call for a name can return false.</summary>
    public bool Set(string name, double value)
    {
        var isKnown = values.ContainsKey(name);
        values[name] = value;
        return isKnown;
    }

    public void Trigger(string name) => triggers.Add(name);

    public void ResetTrigger(string name)
    {
        if (triggers.Remove(name)) values[name] = 0;
    }

    public void ResetTriggers()
    {
        foreach (var name in triggers) values[name] = 0;
        triggers.Clear();
    }

    public bool Allow(Transition transition)
    {
        foreach (var condition in transition.When)
            if (!condition.Holds(values[condition.Parameter])) return false;
        return true;
    }

    public bool IsTriggered(Transition transition)
    {
        foreach (var condition in transition.When)
            if (triggers.Contains(condition.Parameter)) return true;
        return false;
    }

    /// <summary>Marks the triggers of a transition as used. Other layers still see them in this step.</summary>
    public void Use(Transition transition)
    {
        foreach (var condition in transition.When)
            if (triggers.Contains(condition.Parameter)) used.Add(condition.Parameter);
    }

    public void EndStep()
    {
        foreach (var name in used) ResetTrigger(name);
        used.Clear();
    }
}
